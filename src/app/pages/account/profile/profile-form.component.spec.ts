import { inputBinding } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { ToastService } from '@app/core/messages/toast.service';
import { SignIn } from '@app/actions/user.actions';
import { Store } from '@ngxs/store';
import { run } from '@testing/orders';
import { startApp } from '@testing/start-app';
import { ProfileFormComponent } from './profile-form.component';
import { ProfileForm } from './profile-form';

it.each([
  ['page', 'Please check that all info is valid'],
  ['brief', 'Member info updated'],
])('on the kind "%s" a field of the brand that nobody has filled in: %s', async (kind, message) => {
  Element.prototype.scrollIntoView = vi.fn();
  const app = await startApp({ providers: [ProfileForm] });
  await run(app, new SignIn(`ana+${kind}@example.com`, 'sample-password'));
  const { snapshot } = app.store;
  const additionalUserFields = [
    { providerFieldName: 'zip', displayName: 'ZIP', inputType: 'text', required: true },
  ];
  app.inject(Store).reset({ ...snapshot, user: { ...snapshot.user, additionalUserFields } });

  const fixture = TestBed.createComponent(ProfileFormComponent, {
    bindings: [inputBinding('kind', () => kind)],
  });
  fixture.autoDetectChanges();
  fixture.nativeElement.querySelector('#confirm').click();
  await vi.waitFor(() => expect(app.inject(ToastService).toasts[0]?.textOrTpl).toBe(message));
});
