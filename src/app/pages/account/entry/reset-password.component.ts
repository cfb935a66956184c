/*
 * Keeps the reset code from the address in the remembered storage, so that it outlasts the address
 * itself. The constructor names the page, with the login page as the way back, then follows the
 * query parameters until the component is destroyed. The template reads the app's state, the logo
 * and the success flag as signals.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ActivatedRoute, RouterLink } from '@angular/router';
import { ModeService } from '@app/core/mode/mode.service';
import { PageService } from '@app/core/navigation/page.service';
import { pageSlug } from '@app/core/navigation/route-slugs';
import { CssUrlPipe } from '@app/core/pipes/style.pipes';
import { remembered } from '@app/core/storage/remembered';
import { AppStore } from '@app/actions/app-store';
import { ResetPasswordFormComponent } from './reset-password-form.component';

/** Where the link in the vendor's e-mail leads. One page for phones and desktops, so that a turned phone keeps what was typed. */
@Component({
  selector: 'app-reset-password',
  imports: [CssUrlPipe, ResetPasswordFormComponent, RouterLink],
  templateUrl: './reset-password.component.html',
  styleUrl: './reset-password.component.scss',
})
export class ResetPasswordComponent {
  protected readonly mode = inject(ModeService);
  protected readonly app = inject(AppStore).selectSignal(({ app }) => app);
  protected readonly loginRoute = pageSlug('login');
  protected readonly success = signal(false);
  protected readonly logo = computed(() => {
    const { branding } = this.app();
    // The club's own logo wins over the main one. With neither, or before the branding is there,
    // this is undefined.
    return (branding?.loyalty_club_logo?.data ?? branding?.main_logo?.data)?.full_url;
  });

  constructor() {
    inject(PageService).initialization('reset password', this.loginRoute);
    // Parameters without a code leave the stored one as it was.
    inject(ActivatedRoute)
      .queryParams.pipe(takeUntilDestroyed())
      .subscribe(({ resetcode }) => resetcode && remembered.resetPasswordCode.set(resetcode));
  }
}
