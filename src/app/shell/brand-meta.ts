import { inject } from '@angular/core';
import { Meta, Title } from '@angular/platform-browser';
import { AppStore } from '@app/store/catalogue/app-store';

/** Puts the brand's name and words for search engines into the page's head. */
export function describeBrand(): void {
  const title = inject(Title);
  const meta = inject(Meta);
  inject(AppStore)
    .whenSet(({ app }) => app.mainSettings)
    .subscribe((settings) => {
      title.setTitle(settings.title);
      if (settings.seo_title) {
        meta.updateTag({ name: 'title', content: settings.seo_title });
      }
      if (settings.seo_description) {
        meta.updateTag({ name: 'description', content: settings.seo_description });
      }
    });
}
