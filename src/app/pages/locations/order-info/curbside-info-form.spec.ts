import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { HandoffType } from '@app/records/handoff-type';
import { startOrder } from '@testing/orders';
import { startApp } from '@testing/start-app';
import { CurbsideInfoFormComponent } from './curbside-info-form.component';

it('turns the order into a curbside one that knows the car', async () => {
  const app = await startApp();
  await startOrder(app);
  const form: HTMLElement = TestBed.createComponent(CurbsideInfoFormComponent).nativeElement;
  const fields = await vi.waitFor(() => {
    const found = form.querySelectorAll('input');
    expect(found).toHaveLength(3);
    return found;
  });
  const next = form.querySelector<HTMLButtonElement>('.ov-primary-btn')!;
  expect(next.disabled).toBe(true);

  fields.forEach((field) => {
    field.value = `My ${field.id}`;
    field.dispatchEvent(new Event('input'));
  });
  await vi.waitFor(() => expect(next.disabled).toBe(false));
  next.click();

  await vi.waitFor(() => expect(app.inject(Router).url).toBe('/menu/riverside'));
  const { customFields, handoffType } = app.store.snapshot.order.order!;
  expect(handoffType).toBe(HandoffType.curbside);
  expect(customFields).toContainEqual(expect.objectContaining({ label: 'Make', value: 'My make' }));
});
