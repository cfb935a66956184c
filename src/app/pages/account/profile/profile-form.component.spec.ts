/*
 * Renders the profile form once per kind in a started app with a signed-in member, clicks confirm
 * and reads the first toast. The kind "page" stops at the brand's empty field, while "brief" saves
 * without looking at it.
 */
import { inputBinding } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { ToastService } from '@app/core/messages/toast.service';
import { SignIn } from '@app/actions/user.actions';
import { run } from '@testing/orders';
import { startApp } from '@testing/start-app';
import { ProfileFormComponent } from './profile-form.component';
import { ProfileForm } from './profile-form';

it.each([
  ['page', 'Please check that all info is valid'],
  ['brief', 'Member info updated'],
])('on the kind "%s" a field of the brand that nobody has filled in: %s', async (kind, message) => {
  Element.prototype.scrollIntoView = vi.fn();
  const app = await startApp({ brand: 'solmasa', providers: [ProfileForm] });
  await run(app, new SignIn(`ana+${kind}@example.com`, 'sample-password'));
  // July 4, 1990 as MMddyyyy digits. With the birthday filled in, the brand's field is what
  // separates the two cases.
  app.inject(ProfileForm).form.controls.birthday.setValue('07041990');

  const fixture = TestBed.createComponent(ProfileFormComponent, {
    bindings: [inputBinding('kind', () => kind)],
  });
  fixture.autoDetectChanges();
  fixture.nativeElement.querySelector('#confirm').click();
  await vi.waitFor(() => expect(app.inject(ToastService).toasts()[0]?.textOrTpl).toBe(message));
});
