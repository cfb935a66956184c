import { Component } from '@angular/core';
import { RouterLink } from '@angular/router';
import { pageSlug } from '@app/core/navigation/route-slugs';
import { EmptyStateComponent } from '@app/core/ui/empty-state.component';

/**
 * Shown if a host's page is opened without a group order. It appears after a second, since the group order
 * may still be loading.
 */
@Component({
  selector: 'app-no-group-order',
  imports: [EmptyStateComponent, RouterLink],
  template: `
    <app-empty-state icon="bi-people">
      <h1>No Group Order</h1>
      <p>You aren't part of a group order right now. Start one, and invite others to add their food.</p>
      <a class="ov-primary-btn" [routerLink]="start">Start a Group Order</a>
    </app-empty-state>
  `,
  styles: `
    :host {
      display: grid;
      animation: appear 0.2s 1s backwards;
    }

    @keyframes appear {
      from {
        opacity: 0;
      }
    }
  `,
})
export class NoGroupOrderComponent {
  protected readonly start = pageSlug('startGroupOrder');
}
