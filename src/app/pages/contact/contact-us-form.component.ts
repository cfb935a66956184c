/*
 * Shows the contact form, with the restaurants grouped by state, and posts what the guest has
 * typed. Settings come from the app's slice of the store as signals, while the restaurants are
 * read once from the location provider. A press on the button goes through the human check first,
 * which gets submitForm as its callback. That method validates, posts, reports the outcome as a
 * toast and then clears the token of the check.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { Component, computed, inject, signal, viewChild } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { NonNullableFormBuilder, ReactiveFormsModule, Validators } from '@angular/forms';
import { DirectusService } from '@app/core/cms/directus.service';
import { MaskDirective } from '@app/core/forms/mask.directive';
import { showFault } from '@app/core/forms/show-fault';
import { nameValidator, phoneValidator, requiredText } from '@app/core/forms/validators';
import { ToastService } from '@app/core/messages/toast.service';
import { SanitizeHtmlPipe } from '@app/core/pipes/sanitize-html.pipe';
import { LocationService } from '@app/core/providers/location.service';
import { remembered } from '@app/core/storage/remembered';
import { BusyButtonComponent } from '@app/core/ui/busy-button.component';
import { FieldComponent, InputDirective } from '@app/core/ui/field.component';
import { SpinnerComponent } from '@app/core/ui/spinner.component';
import { AppStore } from '@app/actions/app-store';
import { HumanCheckComponent } from '@app/pages/account/sign-in/human-check.component';
import { EMPTY, catchError, firstValueFrom } from 'rxjs';
import { locationOption, toContactRequest } from './contact-request';

const failed = 'Something went wrong with the submission, please try again.';

/** Sends the guest's message to the brand. */
@Component({
  selector: 'app-contact-us-form',
  imports: [
    BusyButtonComponent,
    FieldComponent,
    HumanCheckComponent,
    InputDirective,
    MaskDirective,
    ReactiveFormsModule,
    SanitizeHtmlPipe,
    SpinnerComponent,
  ],
  templateUrl: './contact-us-form.component.html',
  styleUrl: './contact-us-form.component.scss',
})
export class ContactUsFormComponent {
  private readonly directus = inject(DirectusService);
  private readonly toast = inject(ToastService);
  private readonly humanCheck = viewChild.required(HumanCheckComponent);

  private readonly app = inject(AppStore).selectSignal(({ app }) => app);
  protected readonly displayContactForm = computed(() => this.app().contactForm ?? []);
  protected readonly content = computed(
    () => this.app().customPages?.find(({ slug }) => slug === 'contact-form')?.content,
  );
  /**
   * While the vendor setup is not loaded this is false, as it is for a brand whose order provider
   * is 'none'.
   */
  protected readonly hasLocations = computed(
    () => !!this.app().vendorSetup && this.app().vendorSetup!.order_provider !== 'none',
  );
  protected readonly requireLocationSelection = computed(
    () => !!this.app().mainSettings?.require_location_selection,
  );

  /**
   * If the restaurants cannot be read, the stream ends without a value and the signal keeps its
   * empty list. An error let through would be thrown wherever the signal is read.
   */
  private readonly locations = toSignal(
    inject(LocationService)
      .ask((provider) => provider.getLocations(false))
      .pipe(catchError(() => EMPTY)),
    { initialValue: [] },
  );
  /** The restaurants of each state, in the order of their cities. */
  protected readonly contactStates = computed(() => {
    // The list is copied first because sort works in place and would change the array that the
    // signal holds.
    const sorted = [...this.locations()].sort((one, other) => compare(one.address.city, other.address.city));
    // A restaurant without a state goes into a group named with an empty text, which sorts before
    // the others. The filter below has to use the same fallback, or such restaurants would drop
    // out.
    const states = [...new Set(sorted.map(({ address }) => address.state ?? ''))].sort();
    return states.map((name) => ({
      name,
      locations: sorted
        .filter(({ address }) => (address.state ?? '') === name)
        .map((location) => locationOption(location, this.requireLocationSelection())),
    }));
  });

  /**
   * The builder is the non-nullable one, so a reset brings back the initial texts instead of null,
   * and toContactRequest can rely on strings.
   */
  protected readonly contactForm = inject(NonNullableFormBuilder).group({
    firstName: requiredText(nameValidator),
    lastName: requiredText(nameValidator),
    emailAddress: ['', [Validators.required, Validators.email]],
    phoneNumber: ['', phoneValidator],
    eventDate: '',
    location: '',
    contactReason: '',
    messageContent: requiredText(),
  });

  private readonly isSending = signal(false);
  /** From the press of the button until the answer. */
  protected readonly sendingForm = computed(() => this.humanCheck().isAtWork() || this.isSending());

  protected submitClick(): void {
    this.humanCheck().before(() => this.submitForm());
  }

  private async submitForm(): Promise<void> {
    // A second call while the first still waits for its answer would post the message twice.
    if (this.isSending()) return;
    if (this.contactForm.invalid) {
      // Touching the controls lets the faults show in fields that the guest has not visited yet.
      this.contactForm.markAllAsTouched();
      showFault('app-contact-us-form');
      return;
    }
    this.isSending.set(true);
    try {
      const request = toContactRequest(this.contactForm.getRawValue());
      // This also rejects if the stream ends without an answer, which then ends in the catch block
      // below.
      const { success } = await firstValueFrom(this.directus.postContactForm(request));
      if (success) {
        this.toast.success('Thank you for your feedback, we will get back to you as soon as possible.');
        // The form is emptied on success alone, so after a failure the guest can send the same
        // text again.
        this.contactForm.reset();
      } else {
        this.toast.danger(failed);
      }
    } catch (failure) {
      const message = serverMessage(failure as HttpErrorResponse);
      this.toast.danger(message ? `${failed} Message from server: ${message}` : failed);
    }
    // Reached after success and failure alike, so the next message does not go out with the token
    // of this one. An invalid form returns earlier and keeps it.
    remembered.recaptchaToken.clear();
    this.isSending.set(false);
  }
}

/**
 * Looks for the text in two shapes of body, first { error: { message } } and then { message }.
 * With neither, or with no body, the result is undefined and the toast shows the general text
 * alone.
 */
function serverMessage({ error: answer }: HttpErrorResponse): string | undefined {
  // Without an answer this is the browser's own error.
  return answer instanceof Error ? undefined : (answer?.error?.message ?? answer?.message);
}

/**
 * A missing city counts as an empty text and so comes before the named ones.
 */
function compare(one: string | null, other: string | null): number {
  return (one ?? '') < (other ?? '') ? -1 : 1;
}
