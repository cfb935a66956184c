/*
 * Frames the profile form and the account actions as one page that serves two cases, told apart by
 * isIncompleteProfile: ordinary editing, and completing an account before ordering. The flag picks
 * the heading, the notice, the kind of form and the way back. When the form reports that it has
 * saved, goOn() moves on. ProfileForm is provided by the component, so its state is shared with
 * the parts inside and ends with the page.
 */
import { Component, inject, input } from '@angular/core';
import { ActivatedRoute, Router } from '@angular/router';
import { pageSlug } from '@app/core/navigation/route-slugs';
import { AccountActionsComponent } from './account-actions.component';
import { AccountPageComponent } from './account-page.component';
import { ProfileBaseComponent } from './profile-base.component';
import { ProfileForm } from './profile-form';
import { ProfileFormComponent } from './profile-form.component';

/** Lets a member change the profile, or complete it before ordering. */
@Component({
  selector: 'app-mobile-edit-page',
  imports: [AccountActionsComponent, AccountPageComponent, ProfileFormComponent],
  template: `
    <app-account-page [wayBack]="wayBack">
      <h1>
        <i class="bi bi-person" aria-hidden="true"></i>
        {{ isIncompleteProfile() ? 'Complete Profile Setup' : 'Edit Profile' }}
      </h1>
      @if (isIncompleteProfile()) {
        <p class="notice">
          Your account creation is incomplete. Please fill out your remaining account information and save
          your changes to continue ordering. Users must be at least 13 years of age.
        </p>
      }
      <app-profile-form [kind]="isIncompleteProfile() ? 'complete' : 'page'" (saved)="goOn()" />
      <app-account-actions [isIncomplete]="isIncompleteProfile()" />
    </app-account-page>
  `,
  styles: `
    h1 {
      display: flex;
      gap: var(--ov-space-1);
      align-items: center;
      margin-bottom: var(--ov-space-2);
      font-size: 1.5rem;
    }

    .bi {
      color: var(--ov-accent-text);
    }

    .notice {
      max-width: 720px;
      margin-bottom: var(--ov-space-2);
      padding: var(--ov-space-2);
      border: 1px solid var(--ion-color-warning);
      border-radius: var(--ov-radius);
      background: color-mix(in srgb, var(--ion-color-warning) 16%, var(--ion-background-color));
    }
  `,
  providers: [ProfileForm],
})
export class MobileEditPageComponent extends ProfileBaseComponent {
  /**
   * Stays false unless a parent sets it, as the gate for incomplete accounts does.
   */
  readonly isIncompleteProfile = input(false);

  private readonly router = inject(Router);
  private readonly route = inject(ActivatedRoute);
  /**
   * Read once at construction. A missing vendor setup counts as having a dashboard, because
   * undefined differs from 'none'.
   */
  private readonly hasDashboard = this.store.snapshot.app.vendorSetup?.loyalty_provider !== 'none';

  /** Without a dashboard, "Back" would lead to this page again. */
  protected get wayBack() {
    // Comes first, because whoever has to complete the account gets no way back, with or without a
    // dashboard.
    if (this.isIncompleteProfile()) return 'none';
    return this.hasDashboard ? 'back' : 'navigation';
  }

  /** If the member was asked for missing data on the way to a page, opens that page. */
  protected goOn(): void {
    // With ?returnUrl=/checkout the page opens /checkout and takes the form's place in the
    // history, so the browser's back button doesn't return to the form. Without the parameter the
    // profile opens as a new entry.
    const returnUrl = this.route.snapshot.queryParamMap.get('returnUrl');
    this.router.navigateByUrl(returnUrl ?? pageSlug('profile'), { replaceUrl: !!returnUrl });
  }
}
