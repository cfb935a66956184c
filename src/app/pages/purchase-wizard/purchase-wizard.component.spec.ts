/*
 * Mounts the wizard with signals as its inputs and collects what it emits in one list, `heard`.
 * The tests play the page's part: they type into small steps, set the inputs as a page would and
 * wait for the rendering before they read the DOM. They cover the way from valid steps to the next
 * section, the fresh start of each section and the restart once a member is gone.
 */
import { Component, inputBinding, outputBinding, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { FormControl, FormGroup, ReactiveFormsModule, Validators } from '@angular/forms';
import { Router } from '@angular/router';
import { InitializeUser, SignIn } from '@app/actions/user.actions';
import { ToastService } from '@app/core/messages/toast.service';
import { GiftCardOrder } from '@app/records/gift-card-order';
import { run } from '@testing/orders';
import { startApp } from '@testing/start-app';
import { AddToCartComponent } from './add-to-cart.component';
import { PurchaseWizardComponent } from './purchase-wizard.component';
import { WizardFormStep } from './wizard-form-step';

/**
 * A step with one required field. `sectionComplete` and `createCard` come from `WizardFormStep`:
 * the first unlocks the button, the second passes its count on.
 */
@Component({
  imports: [AddToCartComponent, ReactiveFormsModule],
  template: `
    <input [formControl]="form.controls.name" />
    <app-add-to-cart [itemConfigured]="sectionComplete()" (createCard)="createCard.emit($event)" />
  `,
})
class NameStepComponent extends WizardFormStep {
  readonly form = new FormGroup({ name: new FormControl('', Validators.required) });
}

/**
 * All flags start as `true`, so a `false` found later was set by the wizard's side and not here.
 */
const toSection = (title: string, ...steps: string[]) => ({
  title,
  complete: true,
  steps: steps.map((step) => ({ title: step, component: NameStepComponent, complete: true })),
});
const card = { value: '25', quantity: 2 };
/**
 * The total leaves out the shipping: 50 plus 4.95 makes the $54.95 that the cart shows.
 */
const order = { giftCards: [card], subTotal: 50, total: 50, shippingInfo: { shippingPrice: 4.95 } };

async function openWizard() {
  // A new mock for each test, so its calls count from zero.
  Element.prototype.scrollIntoView = vi.fn();
  const app = await startApp({ brand: 'solmasa' });
  const inputs = {
    newSections: signal([toSection('Card', 'To', 'From'), toSection('Summary', 'Thank you for your order')]),
    newCurrent: signal(0),
    order: signal<GiftCardOrder | null>(null),
    orderType: signal('Gift Card'),
    buttonText: signal('Continue'),
    setError: signal<string | null>(null),
    loading: signal(false),
    showButton: signal(true),
  };
  // One list for these outputs, so that their order is checked as well.
  const heard: unknown[] = [];
  const fixture = TestBed.createComponent(PurchaseWizardComponent, {
    bindings: [
      ...Object.entries(inputs).map(([name, value]) => inputBinding(name, value)),
      outputBinding<{ groups: FormGroup[] }>('sectionData', ({ groups }) =>
        heard.push(groups.map(({ value }) => value.name)),
      ),
      ...['createItem', 'removeItem', 'nextSection'].map((name) =>
        outputBinding(name, (value) => heard.push(`${name} ${value}`)),
      ),
    ],
  });
  const page: HTMLElement = fixture.nativeElement;
  const buttons = (text: string) =>
    [...page.querySelectorAll('button')].filter((each) =>
      (each.ariaLabel ?? each.textContent!).includes(text),
    );
  // Setting `value` alone tells Angular nothing; its forms listen for the `input` event.
  const type = (index: number, text: string) => {
    const input = page.querySelectorAll('input')[index];
    input.value = text;
    input.dispatchEvent(new Event('input'));
  };
  await fixture.whenStable();
  return { ...inputs, app, fixture, page, heard, buttons, type };
}

it('goes on once every step is valid and something is in the cart', async () => {
  const { page, fixture, heard, order: shown, setError, loading, buttons, type } = await openWizard();
  const [next] = buttons('Continue');
  type(0, 'Ana');
  await vi.waitFor(() => expect(page.querySelectorAll('.number.valid')).toHaveLength(1));
  expect(heard).toEqual([]);
  expect(buttons('Add to Cart')[0].disabled).toBe(true);

  type(1, 'Ben');
  await vi.waitFor(() => expect(buttons('Add to Cart')[0].disabled).toBe(false));
  // The steps are complete, but there is no order yet, so the button stays grey.
  expect(next.disabled).toBe(true);
  buttons('Add to Cart')[0].click();
  // The wizard only reports `createItem`. The cart fills when the page passes an order.
  shown.set(order as unknown as GiftCardOrder);
  setError.set('This transaction has been declined.');
  await fixture.whenStable();
  expect(page.querySelector('app-wizard-cart')!.textContent).toContain('$54.95');
  next.click();
  await fixture.whenStable();
  // `setError` still holds the text. The press clears only the wizard's own copy of it.
  expect(page.textContent).not.toContain('declined');
  // The index is that of the section where the button was pressed, not of the next one.
  expect(heard).toEqual([['Ana', 'Ben'], 'createItem 1', 'nextSection 0']);

  // While a purchase runs, nothing can be taken out of it.
  loading.set(true);
  await fixture.whenStable();
  expect(buttons('Remove')[0].disabled).toBe(true);

  type(1, '');
  await vi.waitFor(() => expect(next.disabled).toBe(true));

  // The spread keeps `shippingInfo` with its 4.95, yet an empty cart must show no shipping and a
  // total of zero.
  shown.set({ ...order, giftCards: [], subTotal: 0, total: 0 } as unknown as GiftCardOrder);
  await fixture.whenStable();
  expect(page.querySelector('dl')!.textContent).toBe('Subtotal:$0.00Total:$0.00');
});

it('begins every section with empty forms that are not complete', async () => {
  const { page, fixture, newSections, newCurrent, order: shown, buttons, type } = await openWizard();
  const [first] = newSections();
  shown.set(order as unknown as GiftCardOrder);
  type(0, 'Ana');
  type(1, 'Ben');
  await vi.waitFor(() => expect(first.complete).toBe(true));
  // The wizard takes index 0 as its starting point, so the first render neither scrolls nor moves
  // the focus.
  expect(Element.prototype.scrollIntoView).not.toHaveBeenCalled();

  newCurrent.set(1);
  await fixture.whenStable();
  expect(Element.prototype.scrollIntoView).toHaveBeenCalledOnce();
  expect(document.activeElement!.ariaLabel, 'the keyboard goes on there').toBe('Summary');
  expect(page.querySelector('.number')).toBeNull();
  expect(buttons('Continue')[0].disabled).toBe(true);
  // The record is the same as before, but its component is created anew. Hence the empty input,
  // and flags that are false again although both steps were valid earlier.
  newCurrent.set(0);
  await fixture.whenStable();
  expect([first, ...first.steps].some(({ complete }) => complete)).toBe(false);
  expect(page.querySelector('input')!.value).toBe('');
  expect(buttons('Add to Cart')[0].disabled).toBe(true);
});

// The last value counts the restarts: the page starts anew only if the button still shows when the
// purchase ends.
it.each([
  ['refused', true, 1],
  ['made', false, 0],
])('waits for the end of a purchase when the member signs out: %s', async (_end, canTryAgain, restarts) => {
  const { app, fixture, loading, showButton, setError } = await openWizard();
  const navigate = vi.spyOn(app.inject(Router), 'navigateByUrl').mockResolvedValue(true);
  await run(app, new SignIn('ana@example.com', 'sample-password'));
  // Must come before the member goes, since the wizard notes at that moment whether a purchase is
  // running.
  loading.set(true);
  await fixture.whenStable();
  // Like a sign-out in another tab: the storage is empty when the user is initialized again.
  localStorage.clear();
  await run(app, new InitializeUser());
  await fixture.whenStable();
  expect(navigate).not.toHaveBeenCalled();

  // Nothing is awaited between these three, so the wizard finds the button and the message already
  // set when it learns of the end.
  loading.set(false);
  showButton.set(canTryAgain);
  setError.set('This transaction has been declined.');
  await fixture.whenStable();
  expect(navigate).toHaveBeenCalledTimes(restarts);
  // The page that starts anew takes its own message along.
  expect(app.inject(ToastService).toasts()).toHaveLength(restarts);
});
