/*
 * Shows a strip with the announcement's text, and with a link the text becomes a button that opens
 * it. The component keeps no state: text, link and colours come from `AnnouncementService`, and
 * the close button calls that service, whose `bannerClosed()` then decides whether the strip
 * stays. The brand's text colour counts only beside a background colour, with white if it is
 * missing. Without a background both inline styles drop out, and the theme's matching pair in the
 * stylesheet applies.
 */
import { Component, inject } from '@angular/core';
import { ContentLinkService } from '@app/core/navigation/content-link.service';
import { AnnouncementService } from '@app/core/ui/announcement.service';

/** The strip in which the brand announces something, until the guest closes it. */
@Component({
  selector: 'app-announcement-bar',
  template: `
    @if (!service.bannerClosed() && service.announcement(); as content) {
      <div
        class="strip"
        [style.background]="content.announcement_bar_color"
        [style.color]="content.announcement_bar_color && (content.announcement_bar_text_color || 'white')"
      >
        @if (content.announcement_bar_link; as link) {
          <button type="button" class="text" [class.link]="link.trim()" (click)="links.open(link)">
            {{ content.announcement_bar }}
          </button>
        } @else {
          <p class="text">{{ content.announcement_bar }}</p>
        }
        <button
          type="button"
          class="ov-icon-btn"
          aria-label="Close announcement"
          (click)="service.closeAnnouncement()"
        >
          <i class="bi bi-x-circle" aria-hidden="true"></i>
        </button>
      </div>
    }
  `,
  styles: `
    .strip {
      display: flex;
      align-items: center;
      background: var(--ov-accent);
      color: var(--ov-on-accent);
    }

    .text {
      flex: 1;
      min-height: 44px;
      margin: 0;
      padding: 10px 0 10px var(--ov-space-2);
      border: 0;
      background: none;
      color: inherit;
      // Large letters leave the room to the page below.
      font-size: min(1rem, 5vw);
      font-weight: 700;
      text-align: start;
      text-wrap: balance;
      cursor: default;

      @media (min-width: 768px) {
        padding-inline-start: 48px;
        text-align: center;
      }
    }

    .link {
      cursor: pointer;

      &:hover {
        text-decoration: underline;
        text-underline-offset: 4px;
      }
    }

    .ov-icon-btn {
      margin-inline-end: 4px;
      font-size: 1.25rem;
    }

    :focus-visible {
      outline-color: currentColor;
      outline-offset: -4px;
      box-shadow: none;
    }
  `,
})
export class AnnouncementBarComponent {
  /**
   * Protected, not private, because the template reads it.
   */
  protected readonly service = inject(AnnouncementService);
  /**
   * Gets the link untrimmed. The template's `trim()` only decides on the look: a link of mere
   * spaces still gives a button, but without pointer and underline.
   */
  protected readonly links = inject(ContentLinkService);
}
