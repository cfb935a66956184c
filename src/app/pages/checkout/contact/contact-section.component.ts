import { Component, inject } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { MaskDirective } from '@app/core/forms/mask.directive';
import { FieldComponent, InputDirective } from '@app/core/ui/field.component';
import { AppStore } from '@app/store/catalogue/app-store';
import { SectionFrameComponent } from '../section-frame.component';
import { ContactService } from './contact.service';
import { OptInComponent } from './opt-in.component';
import { SignUpFormComponent } from './sign-up-form.component';

/** Who the guest is, and the way to become a member. */
@Component({
  selector: 'app-contact-section',
  imports: [
    FieldComponent,
    InputDirective,
    MaskDirective,
    OptInComponent,
    ReactiveFormsModule,
    SectionFrameComponent,
    SignUpFormComponent,
  ],
  templateUrl: './contact-section.component.html',
  styleUrl: './contact.scss',
})
export class ContactSectionComponent {
  protected readonly contact = inject(ContactService);
  protected readonly form = this.contact.userForm;
  protected readonly app = inject(AppStore).selectSignal(({ app }) => app);
}
