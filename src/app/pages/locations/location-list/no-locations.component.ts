/*
 * Fills the shared empty state with a fixed heading, the text it is given and the brand's favicon,
 * and has the role "status" so that screen readers can announce it.
 */
import { Component, input } from '@angular/core';
import { EmptyStateComponent } from '@app/core/ui/empty-state.component';
import { Branding } from '@app/records/cms/branding';

/** Shown instead of an empty list. */
@Component({
  selector: 'app-no-locations',
  imports: [EmptyStateComponent],
  template: `
    <app-empty-state role="status">
      @if (branding()?.favicon; as logo) {
        <img [src]="logo.data.full_url" alt="Empty Location List Image" />
      }
      <h2>Use Location Search</h2>
      <p>{{ text() }}</p>
    </app-empty-state>
  `,
  styles: `
    :host {
      display: grid;
      /* Waits a moment: the search may begin by itself. */
      animation: appear 0.2s 0.3s backwards;
    }

    @keyframes appear {
      from {
        opacity: 0;
      }
    }
  `,
})
export class NoLocationsComponent {
  /**
   * While this is null or has no favicon, the image is left out and the rest still shows.
   */
  readonly branding = input<Branding | null>(null);
  /** Tells the guest how to go on. */
  readonly text = input('');
}
