import { Component, inject } from '@angular/core';
import { ModeService } from '@app/core/mode/mode.service';
import { PageService } from '@app/core/navigation/page.service';
import { pageSlug } from '@app/core/navigation/route-slugs';
import { AppStore } from '@app/actions/app-store';
import { ContactUsFormComponent } from './contact-us-form.component';

/** The contact form beside the brand's picture, or on it in narrow windows. */
@Component({
  selector: 'app-contact-form',
  imports: [ContactUsFormComponent],
  template: `
    @if (mode.mode === 'mobile' || mode.mode === 'desktop') {
      @if (picture(); as picture) {
        <img [src]="picture" alt="Background image" />
      }
      <div><app-contact-us-form /></div>
    }
  `,
  styleUrl: './contact-form.component.scss',
})
export class ContactFormComponent {
  protected readonly mode = inject(ModeService);
  protected readonly picture = inject(AppStore).selectSignal(
    ({ app }) => app.theme?.[0]?.background_image?.data?.full_url,
  );

  constructor() {
    inject(PageService).initialization('Contact Us', pageSlug('home'));
  }
}
