import { Injectable, inject, signal } from '@angular/core';
import { remembered } from '@app/core/storage/remembered';
import { PromotionalContent } from '@app/records/cms/promotional-content';
import { CloseAnnouncementBar } from '@app/actions/app.actions';
import { AppStore } from '@app/actions/app-store';

/**
 * The brand's announcement above the pages. Once closed, it stays away for the rest of the visit. While it
 * shows, columns as high as the window need extra space at their end. Pages name these columns by the ids of
 * their elements.
 */
@Injectable({ providedIn: 'root' })
export class AnnouncementService {
  private readonly store = inject(AppStore);
  private readonly columns = { padding: new Set<string>(), margin: new Set<string>() };

  /** The last announcement that had a text. */
  readonly announcement = signal<PromotionalContent | null>(null);
  readonly bannerClosed = signal(remembered.isAnnouncementClosed.get() ?? false);

  constructor() {
    document.documentElement.style.setProperty('--announceheight', '0px');
    this.store
      .select(({ app }) => app.promotionalContent)
      .subscribe((content) => {
        if (content?.announcement_bar) this.announcement.set(content);
        this.adjustColumns();
      });
    this.store
      .select(({ app }) => app.announcementBar)
      .subscribe((isShown) => {
        if (isShown === false) this.bannerClosed.set(true);
        this.adjustColumns();
      });
  }

  closeAnnouncement(): void {
    remembered.isAnnouncementClosed.set(true);
    this.store.dispatch(new CloseAnnouncementBar());
  }

  adjustLocationsPadding(elementID: string): void {
    this.columns.padding.add(elementID);
    this.adjustColumns();
  }

  adjustLocationsMargin(elementID: string): void {
    this.columns.margin.add(elementID);
    this.adjustColumns();
  }

  private adjustColumns(): void {
    const room = this.announcement() && !this.bannerClosed() ? '60px' : null;
    const adjust = (property: string) => (elementID: string) =>
      document.getElementById(elementID)?.style.setProperty(property, room);
    this.columns.padding.forEach(adjust('padding-bottom'));
    this.columns.margin.forEach(adjust('margin-bottom'));
  }
}
