/*
 * Runs the curbside form for a started order at two restaurants, fills each text field it shows,
 * and checks that the order is saved as a curbside one with the car's answers before the guest
 * lands on the menu.
 */
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { HandoffType } from '@app/records/handoff-type';
import { startOrder } from '@testing/orders';
import { startApp } from '@testing/start-app';
import { CurbsideInfoFormComponent } from './curbside-info-form.component';

it.each([
  ['riverside', '101', 3, ['My Make', 'My Model', 'My Color']],
  ['lakeside', '106', 1, ['My Color', 'No']],
])('turns the order at %s into a curbside one that knows the car', async (slug, locationID, count, car) => {
  const app = await startApp();
  await startOrder(app, { locationID });
  const form: HTMLElement = TestBed.createComponent(CurbsideInfoFormComponent).nativeElement;
  const fields = await vi.waitFor(() => {
    const found = form.querySelectorAll<HTMLInputElement>('input:not([type=checkbox])');
    expect(found).toHaveLength(count);
    return found;
  });
  const next = form.querySelector<HTMLButtonElement>('.ov-primary-btn')!;
  expect(next.disabled).toBe(true);

  fields.forEach((field) => {
    field.value = `My ${field.placeholder}`;
    field.dispatchEvent(new Event('input'));
  });
  await vi.waitFor(() => expect(next.disabled).toBe(false));
  next.click();

  await vi.waitFor(() => expect(app.inject(Router).url).toBe(`/menu/${slug}`));
  const { customFields, handoffType, location } = app.store.snapshot.order.order!;
  expect(handoffType).toBe(HandoffType.curbside);
  // Looks the answers up by id in the order of the restaurant's own field list, so the order in
  // which they were saved doesn't matter. At lakeside one text field is filled but two answers are
  // expected: 'No' arrives without any typing.
  const answers = location.curbsideCustomFields!.map(({ id }) =>
    customFields!.find((each) => each.id === id),
  );
  expect(answers.map((answer) => answer?.value)).toEqual(car);
});
