/*
 * Puts a picture above the desktop card and hands the card's events on to the parent. The picture
 * has three states: a skeleton while the content is undefined, an image once there is an address
 * for it, and nothing otherwise. An image that fails to load is hidden, which needs the rule for
 * [hidden], because display: block on the picture would override the attribute.
 */
import { Component, inject, input, output } from '@angular/core';
import { ContentLocation } from '@app/records/cms/content-location';
import { HandoffType } from '@app/records/handoff-type';
import { Location } from '@app/records/location';
import { AppStore } from '@app/actions/app-store';
import { DesktopLocationCardComponent } from '@app/pages/location-card/desktop-location-card.component';

/** A restaurant's picture with its card. */
@Component({
  selector: 'app-location-panel',
  imports: [DesktopLocationCardComponent],
  template: `
    @if (cmsLoc() === undefined) {
      <div class="ov-skeleton picture"></div>
    } @else if (picture) {
      <img class="picture" alt="" [src]="picture" (error)="$any($event.target).hidden = true" />
    }
    <app-desktop-location-card
      pageFrom="details"
      [location]="location()"
      [displayInfoButton]="false"
      [locationList]="false"
      [locationLoading]="locationLoading()"
      (orderNowButtonClick)="orderNowButtonClick.emit($event)"
      (handoffClick)="handoffClick.emit($event)"
    />
  `,
  styles: `
    :host {
      display: block;
    }

    .picture {
      display: block;
      width: 100%;
      aspect-ratio: 16 / 9;
      border-radius: var(--ov-radius);
      object-fit: cover;

      &[hidden] {
        display: none;
      }
    }
  `,
})
export class LocationPanelComponent {
  readonly location = input.required<Location>();
  /** The brand's content for the restaurant; undefined until it is read. */
  readonly cmsLoc = input<ContentLocation | null>();
  /** The id of the restaurant where an order is being started. */
  readonly locationLoading = input('');
  /**
   * Carries the restaurant, while handoffClick carries only the handoff; the parent has to add the
   * restaurant there.
   */
  readonly orderNowButtonClick = output<Location>();
  /** The guest has chosen how to get the order. */
  readonly handoffClick = output<HandoffType>();

  private readonly theme = inject(AppStore).selectSignal(({ app }) => app.theme);

  protected get picture(): string | undefined {
    // The restaurant's own image wins, then the default of the first theme entry. Null content
    // falls through to that default, so the parent must pass null, not undefined, when there is
    // nothing to read; otherwise the skeleton stays.
    const picture = this.cmsLoc()?.location_image ?? this.theme()?.[0]?.default_location_image;
    return picture?.data.full_url;
  }
}
