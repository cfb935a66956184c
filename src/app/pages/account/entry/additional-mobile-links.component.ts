/*
 * Draws a large button for each of the additional links in the navbar settings, with the site's
 * picture or else its title as content. Other sites are plain links, while the button of the
 * current site emits an event and leaves the navigation to the parent. A signal keeps that button
 * busy for two seconds, and its timer is cleared when the component goes.
 */
import { NgTemplateOutlet } from '@angular/common';
import { Component, DestroyRef, computed, inject, output, signal } from '@angular/core';
import { AppStore } from '@app/actions/app-store';
import { BusyButtonComponent } from '@app/core/ui/busy-button.component';

/** The brand's sites as large buttons, this one included: there guests order. */
@Component({
  selector: 'app-additional-mobile-links',
  imports: [BusyButtonComponent, NgTemplateOutlet],
  template: `
    @for (site of sites(); track $index) {
      <ng-template #content>
        @if (site.mobile_image) {
          <img [src]="site.mobile_image" [alt]="site.title" />
        } @else {
          {{ site.title }}
        }
      </ng-template>
      @if (site.is_current_site) {
        <button
          type="button"
          class="btn"
          [style.background]="site.mobile_background_color"
          [style.color]="site.mobile_text_color"
          [appBusy]="isStarting()"
          (click)="startOrder()"
        >
          <ng-container [ngTemplateOutlet]="content" />
        </button>
      } @else {
        <a
          class="btn"
          [style.background]="site.mobile_background_color"
          [style.color]="site.mobile_text_color"
          [href]="site.link"
        >
          <ng-container [ngTemplateOutlet]="content" />
        </a>
      }
    }
  `,
  styles: `
    :host {
      display: grid;
      gap: var(--ov-space-2);
    }

    img {
      max-width: min(11rem, 100%);
    }
  `,
})
export class AdditionalMobileLinksComponent {
  readonly orderNowClicked = output<void>();

  private readonly settings = inject(AppStore).selectSignal(({ app }) => app.navbarSettings);
  /**
   * Empty until the settings are there, so the template draws nothing and doesn't fail.
   */
  protected readonly sites = computed(() => this.settings()?.additional_links ?? []);
  /** True for two seconds after the press, while the next page loads. */
  protected readonly isStarting = signal(false);
  private timer?: ReturnType<typeof setTimeout>;

  constructor() {
    inject(DestroyRef).onDestroy(() => clearTimeout(this.timer));
  }

  protected startOrder(): void {
    this.isStarting.set(true);
    // The reset doesn't wait for the parent: if the navigation comes to nothing, the button can be
    // pressed again after 2000 ms.
    this.timer = setTimeout(() => this.isStarting.set(false), 2000);
    this.orderNowClicked.emit();
  }
}
