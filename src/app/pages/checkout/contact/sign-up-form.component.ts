/*
 * Gives the sign-up template what it binds to: the controls of the contact form, the mode, the
 * app's state and the slugs of two legal pages. It keeps no answers itself. What is entered in
 * these controls lands in the contact service, which reads it when it checks and signs up.
 */
import { Component, inject } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { latestBirthday } from '@app/core/forms/birthday';
import { ModeService } from '@app/core/mode/mode.service';
import { pageSlug } from '@app/core/navigation/route-slugs';
import { DateFieldComponent } from '@app/core/ui/date-field.component';
import { FieldComponent, InputDirective } from '@app/core/ui/field.component';
import { NewPasswordComponent } from '@app/pages/account/sign-in/new-password.component';
import { AppStore } from '@app/store/catalogue/app-store';
import { ContactService } from './contact.service';
import { FavoriteLocationComponent } from './favorite-location.component';
import { OptInComponent } from './opt-in.component';

/** What a new member tells besides the contact data. */
@Component({
  selector: 'app-sign-up-form',
  imports: [
    DateFieldComponent,
    FavoriteLocationComponent,
    FieldComponent,
    InputDirective,
    NewPasswordComponent,
    OptInComponent,
    ReactiveFormsModule,
  ],
  templateUrl: './sign-up-form.component.html',
  styleUrl: './contact.scss',
})
export class SignUpFormComponent {
  protected readonly contact = inject(ContactService);
  protected readonly mode = inject(ModeService);
  /**
   * The service's own controls, not copies, so changes also reach its listeners, such as the one
   * on signUpOptIn. Field initializers run in order, so contact must stay above.
   */
  protected readonly form = this.contact.userForm.controls;
  protected readonly app = inject(AppStore).selectSignal(({ app }) => app);
  protected readonly latestBirthday = latestBirthday();
  protected readonly terms = pageSlug('termsAndConditions');
  protected readonly privacy = pageSlug('privacyPolicy');
}
