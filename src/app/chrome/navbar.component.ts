/*
 * Lays out the navbar from what ChromeService holds: the logo, the menu, the locations and the
 * pages flagged for the navbar. Nothing is rendered until the app's navbar settings exist. The
 * menu entry is left out when its link is /locations, because it would then lead to the same page
 * as the locations entry. The component keeps no state of its own.
 */
import { Component, inject } from '@angular/core';
import { RouterLink } from '@angular/router';
import { ChromeService } from './chrome.service';
import { NavLinkComponent } from './nav-link.component';

/** The bar above the pages of wide screens. */
@Component({
  selector: 'app-navbar',
  imports: [NavLinkComponent, RouterLink],
  template: `
    @if (chrome.app().navbarSettings; as settings) {
      <nav [class]="settings.fixed_navbar_width ? 'container' : 'container-fluid px-4'" aria-label="Main">
        @if (chrome.logo(); as logo) {
          <a routerLink="/"><img [src]="logo" alt="logo" /></a>
        }
        @if (chrome.menuLink() !== '/locations') {
          <app-nav-link marked label="Menu" [link]="chrome.menuLink()" />
        }
        @if (chrome.app().vendorSetup?.location_provider !== 'none') {
          <app-nav-link marked label="Locations" link="/locations" />
        }
        <div class="pages">
          @for (page of chrome.pages(); track page.slug) {
            @if (page.show_on_navbar) {
              <app-nav-link marked [label]="page.title" [link]="chrome.pageLink(page)" />
            }
          }
        </div>
      </nav>
    }
  `,
  styles: `
    :host {
      display: block;
      border-bottom: var(--ov-border);
      background: var(--nav-background-color);
      color: var(--nav-text-color);
    }

    nav {
      display: flex;
      align-items: center;
      gap: var(--ov-space-4);
      height: 79px;
    }

    img {
      max-width: 200px;
      height: 48px;
      object-fit: contain;
    }

    .pages {
      display: flex;
      gap: var(--ov-space-4);
      margin-inline-start: auto;
    }
  `,
})
export class NavbarComponent {
  /**
   * Protected rather than private because the template reads it. While vendorSetup is missing, the
   * locations entry shows, since undefined differs from 'none'.
   */
  protected readonly chrome = inject(ChromeService);
}
