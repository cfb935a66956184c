/*
 * Shows the member's profile fields and saves them through the store. The values live in the
 * injected ProfileForm, not here. A save validates, checks the age, sends `toUser()` to the store
 * and then marks the sent values as pristine, so that `saved` is emitted only if nothing was
 * edited meanwhile. Outcomes are reported as toasts, and two signals are true while a save or a
 * password mail is under way.
 */
import { Component, DestroyRef, computed, inject, input, output, signal } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { latestBirthday } from '@app/core/forms/birthday';
import { drawWith } from '@app/core/forms/draw-with';
import { MaskDirective } from '@app/core/forms/mask.directive';
import { showFault } from '@app/core/forms/show-fault';
import { failureText } from '@app/core/messages/failure-text';
import { ToastService } from '@app/core/messages/toast.service';
import { MobileService } from '@app/core/mode/mobile.service';
import { UserService } from '@app/core/providers/user.service';
import { BusyButtonComponent } from '@app/core/ui/busy-button.component';
import { DateFieldComponent } from '@app/core/ui/date-field.component';
import { FieldComponent, InputDirective } from '@app/core/ui/field.component';
import { AppStore } from '@app/actions/app-store';
import { SendPasswordChangeRequest, UpdateProfileInfo } from '@app/actions/user.actions';
import { AdditionalFieldsComponent } from '@app/pages/account/sign-in/additional-fields.component';
import { FavoriteLocationComponent } from '@app/pages/account/sign-in/favorite-location.component';
import { ProfileForm } from './profile-form';

type Part = 'email' | 'names' | 'birthday' | 'phone';

/** The fields of a member's profile, with the button that saves them. */
@Component({
  selector: 'app-profile-form',
  imports: [
    AdditionalFieldsComponent,
    BusyButtonComponent,
    DateFieldComponent,
    FavoriteLocationComponent,
    FieldComponent,
    InputDirective,
    MaskDirective,
    ReactiveFormsModule,
  ],
  templateUrl: './profile-form.component.html',
  styleUrls: ['../sign-in/fields.scss', './profile-form.component.scss'],
})
export class ProfileFormComponent {
  /** "complete" asks for missing data and can't change the password; "brief" leaves out the brand's own fields. */
  readonly kind = input<'page' | 'complete' | 'brief'>('page');
  readonly saved = output<void>();

  private readonly store = inject(AppStore);
  private readonly toast = inject(ToastService);
  private readonly destroyRef = inject(DestroyRef);
  protected readonly mobile = inject(MobileService);
  protected readonly profile = inject(ProfileForm);
  protected readonly vendor = inject(UserService).facts;

  protected readonly form = this.profile.form.controls;
  protected readonly texts = this.store.selectSignal(({ app }) => app.textField);
  protected readonly locations = this.store.selectSignal(({ user }) => user.loyaltyLocations);
  private readonly order = this.store.selectSignal(({ order }) => order.order);
  /** The search field suggests the basket's restaurant. The member still has to choose it. */
  protected readonly locationPlaceholder = computed(
    () => (!this.mobile.isMobile && this.order()?.location.name) || 'Search for your favorite location',
  );
  protected readonly parts = computed<Part[]>(() =>
    this.kind() === 'brief'
      ? ['email', 'names', 'phone', 'birthday']
      : ['names', 'email', 'birthday', 'phone'],
  );
  protected readonly latestBirthday = latestBirthday();

  protected readonly isLoading = signal(false);
  protected readonly isSendingMail = signal(false);

  constructor() {
    drawWith(this.profile.form);
  }

  protected async saveChangesClicked(): Promise<void> {
    const { form, additionalFields } = this.profile;
    form.markAllAsTouched();
    additionalFields.markAllAsTouched();
    // Disabled controls don't count towards `invalid`, so a locked phone or birthday can't block
    // the save. With "brief", errors in the brand's fields are ignored, since the member can't see
    // them there.
    if (form.invalid || (this.kind() !== 'brief' && additionalFields.invalid)) {
      this.toast.danger('Please check that all info is valid');
      return showFault('app-profile-form');
    }
    // A valid form can still hold a birthday that is too recent, so the age is checked separately.
    // An empty birthday passes, because `isOldEnough` returns true for it.
    if (!this.profile.isOldEnough) {
      this.toast.danger('You must be at least 13 years old to create an account.');
      return;
    }
    this.isLoading.set(true);
    // Copied before the wait, disabled fields included, to tell later what was sent. If the phone
    // is edited during the request, it differs from this copy and stays marked as changed.
    const answers = form.getRawValue();
    try {
      const { user } = await this.store.run(new UpdateProfileInfo(...this.profile.toUser()));
      // A guest gets neither the toast nor `saved`, and the entries stay marked as changed. The
      // finally block still ends the loading state.
      if (user.user?.isGuest) return;
      this.toast.success('Member info updated');
      // Has to come before the check of `form.pristine`: the form turns pristine once none of its
      // controls is dirty.
      this.profile.markAsSaved(answers);
      // The page stays if the member has changed something else meanwhile.
      if (form.pristine && !this.destroyRef.destroyed) this.saved.emit();
    } catch (failure) {
      this.toast.danger(failureText(failure));
    } finally {
      this.isLoading.set(false);
    }
  }

  protected async forgotPassword(): Promise<void> {
    this.isSendingMail.set(true);
    try {
      // Reads the address from the form, so an edit that isn't saved yet is what gets sent.
      await this.store.run(new SendPasswordChangeRequest(this.form.username.value));
      this.toast.success('Password reset email sent');
    } catch (failure) {
      this.toast.danger(failureText(failure));
    } finally {
      this.isSendingMail.set(false);
    }
  }
}
