/*
 * Shows an alert with a link to the profile page, but only for a member whose phone number is
 * empty; guests have no display user, so they see nothing. Both come from a signal, so the alert
 * goes away once the store holds a number for the member.
 */
import { Component, inject } from '@angular/core';
import { RouterLink } from '@angular/router';
import { pageSlug } from '@app/core/navigation/route-slugs';
import { ContactService } from './contact.service';

/** Tells the guest that the restaurant needs a phone number to call. */
@Component({
  selector: 'app-phone-alert',
  imports: [RouterLink],
  template: `
    @let member = contact.displayUser();
    @if (member && !member.phoneNumber) {
      <p role="alert">
        Please add a phone number to your account before checking out:
        <a [routerLink]="profile">Add Phone Number</a>
      </p>
    }
  `,
  styles: `
    :host {
      display: contents;
    }

    p {
      margin: var(--ov-space-1) 0 0;
      color: var(--ov-danger-text);
      font-weight: 600;
    }

    a {
      color: inherit;
      text-decoration: underline;
    }
  `,
})
export class PhoneAlertComponent {
  protected readonly contact = inject(ContactService);
  protected readonly profile = pageSlug('editProfile');
}
