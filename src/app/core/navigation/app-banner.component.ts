/*
 * Shows a banner that leads to the phone's app store, and stores until when it stays hidden once
 * the guest has used it. The function at the end turns an element that is already in the page into
 * the component and hands it the offer. The close button and the link both end in the same method,
 * with 90 and 180 days.
 */
import {
  ApplicationRef,
  Component,
  ElementRef,
  ViewEncapsulation,
  createComponent,
  inject,
  input,
} from '@angular/core';
import { remembered } from '@app/core/storage/remembered';
import { AppStorePage } from './app-store-page';

export interface AppOffer extends AppStorePage {
  title: string;
  icon: string;
}

/** Offers the phone app above the page. */
@Component({
  selector: 'app-banner',
  host: { class: 'smartbanner', role: 'complementary', 'aria-label': 'Our app' },
  template: `
    <button type="button" class="ov-icon-btn" aria-label="Close" (click)="hide(90)">
      <i class="bi bi-x-lg" aria-hidden="true"></i>
    </button>
    <img [src]="offer().icon" alt="" />
    <p>
      <strong>{{ offer().title }}</strong>
      <span>Orvanta</span>
      <span>FREE - {{ offer().store }}</span>
    </p>
    <a class="ov-primary-btn-sm" target="_blank" rel="noopener" [href]="offer().link" (click)="hide(180)"
      >VIEW</a
    >
  `,
  styles: `
    .smartbanner {
      position: relative;
      display: grid;
      grid-template-columns: auto 48px 1fr auto;
      align-items: center;
      gap: var(--ov-space-1);
      padding: var(--ov-space-1);
      padding-inline-end: var(--ov-space-2);
      border-bottom: var(--ov-border);
      background: var(--ov-surface);

      img {
        width: 100%;
        border-radius: var(--ov-radius);
      }

      p {
        display: grid;
        margin: 0;
        font-size: 0.75rem;
      }

      strong {
        font-size: 0.875rem;
      }
    }
  `,
  encapsulation: ViewEncapsulation.None,
})
export class AppBannerComponent {
  readonly offer = input.required<AppOffer>();

  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  /**
   * Stores a point in time, not a duration: 90 days become now plus 7,776,000,000 milliseconds.
   * The removed element is the one that was given to showAppBanner as its place.
   */
  protected hide(days: number): void {
    remembered.appBannerHiddenUntil.set(Date.now() + days * 24 * 60 * 60 * 1000);
    this.element.remove();
  }
}

export function showAppBanner(app: ApplicationRef, place: HTMLElement, offer: AppOffer): void {
  const banner = createComponent(AppBannerComponent, {
    environmentInjector: app.injector,
    hostElement: place,
  });
  // The input is required, so it has to be set before change detection first reads it.
  banner.setInput('offer', offer);
  // Without this, the app's change detection would pass the banner by and its template would stay
  // empty.
  app.attachView(banner.hostView);
}
