import { Component, inject, input } from '@angular/core';
import { AppStore } from '@app/actions/app-store';

/** The frame of a live block: its heading, a line below it, and the content. */
@Component({
  selector: 'app-home-block',
  template: `
    @if (navbarSettings(); as settings) {
      <section [class]="settings.fixed_navbar_width && !isFullWidth() ? 'container' : 'container-fluid'">
        <header>
          <h2>{{ heading() }}</h2>
          @if (text()) {
            <p>{{ text() }}</p>
          }
        </header>
        <ng-content />
      </section>
    }
  `,
  styles: `
    :host {
      display: block;
      padding-block: 4rem;
      animation: appear 400ms ease-in;
    }

    header {
      margin-bottom: var(--ov-space-3);
      text-align: center;
    }

    h2 {
      font-family: var(--ov-header-font);
      font-size: 2rem;
    }

    p {
      margin: 0;
      color: var(--ov-text-soft);
    }

    @keyframes appear {
      from {
        opacity: 0;
      }
    }
  `,
})
export class HomeBlockComponent {
  readonly heading = input.required<string>();
  readonly text = input<string | null>();
  /** Else the brand's setting for the navbar decides. */
  readonly isFullWidth = input(false);

  protected readonly navbarSettings = inject(AppStore).selectSignal(({ app }) => app.navbarSettings);
}
