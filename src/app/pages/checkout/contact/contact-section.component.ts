/*
 * Gives the template of the contact section its form, texts and links. The component keeps no
 * entries itself: they live in the page's ContactService, which also checks them and opens
 * accounts.
 */
import { Component, inject } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { MobileService } from '@app/core/mode/mobile.service';
import { pageSlug } from '@app/core/navigation/route-slugs';
import { AsideLinkDirective } from '@app/pages/account/sign-in/aside-link.directive';
import { ContactFieldsComponent } from '@app/pages/account/sign-in/contact-fields.component';
import { MemberChoicesComponent } from '@app/pages/account/sign-in/member-choices.component';
import { MemberQuestionsComponent } from '@app/pages/account/sign-in/member-questions.component';
import { OptInComponent } from '@app/pages/account/sign-in/opt-in.component';
import { AppStore } from '@app/actions/app-store';
import { SectionFrameComponent } from '../section-frame.component';
import { ContactService } from './contact.service';

/** Asks for the guest's name and contact data, and offers to become a member. */
@Component({
  selector: 'app-contact-section',
  imports: [
    AsideLinkDirective,
    ContactFieldsComponent,
    MemberChoicesComponent,
    MemberQuestionsComponent,
    OptInComponent,
    ReactiveFormsModule,
    SectionFrameComponent,
  ],
  templateUrl: './contact-section.component.html',
  styleUrls: ['../../account/sign-in/fields.scss', './contact-section.component.scss'],
})
export class ContactSectionComponent {
  protected readonly mobile = inject(MobileService);
  /**
   * Provided by the page and not by this section, so entries survive when another layout builds
   * the section anew.
   */
  protected readonly contact = inject(ContactService);
  /**
   * The same form object as in the service. The page listens to its changes to clear error
   * messages, so a copy would cut that link.
   */
  protected readonly form = this.contact.userForm;
  /**
   * A signal, so the template follows later changes of this part of the store.
   */
  protected readonly app = inject(AppStore).selectSignal(({ app }) => app);
  protected readonly terms = pageSlug('termsAndConditions');
  protected readonly privacy = pageSlug('privacyPolicy');
}
