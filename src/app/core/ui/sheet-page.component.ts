import { Component, ViewEncapsulation, inject, input } from '@angular/core';
import { SheetService } from './sheet.service';

/**
 * The frame of a sheet: a bar with its title and the way back, the content, and a `<footer>` that stays at the
 * bottom edge while the content scrolls.
 */
@Component({
  selector: 'app-sheet-page',
  template: `
    <header>
      @if (closeIcon() === 'arrow') {
        <button type="button" class="ov-icon-btn" aria-label="Back" (click)="close()">
          <i class="bi bi-arrow-left" aria-hidden="true"></i>
        </button>
      }
      <b>{{ heading() }}</b>
      @if (closeIcon() === 'cross') {
        <button type="button" class="ov-icon-btn" aria-label="Close" (click)="close()">
          <i class="bi bi-x-circle" aria-hidden="true"></i>
        </button>
      }
    </header>
    <!-- Ionic finds the part that scrolls by its class, so that stacked sheets can be dragged down. -->
    <div class="content ion-content-scroll-host"><ng-content /></div>
    <ng-content select="footer" />
  `,
  styles: `
    app-sheet-page {
      display: flex;
      flex-direction: column;
      height: 100%;

      > header {
        display: flex;
        gap: var(--ov-space-1);
        align-items: center;
        padding: calc(4px + var(--ion-safe-area-top)) var(--ov-space-1) 4px;
        border-bottom: var(--ov-border);

        > b {
          flex: 1;
        }

        > b:first-child {
          padding-inline-start: var(--ov-space-1);
        }
      }

      > .content {
        flex: 1;
        min-height: 0;
        padding: var(--ov-space-3) var(--ov-space-2);
        overflow-y: auto;
        overflow-wrap: break-word;
      }

      > .content:last-child {
        padding-bottom: calc(var(--ov-space-3) + var(--ion-safe-area-bottom));
      }

      > footer {
        display: flex;
        gap: var(--ov-space-1);
        padding: var(--ov-space-2);
        padding-bottom: calc(var(--ov-space-2) + var(--ion-safe-area-bottom));
        border-top: var(--ov-border);
      }
    }
  `,
  // The styles have to reach the projected footer, too.
  encapsulation: ViewEncapsulation.None,
})
export class SheetPageComponent {
  readonly heading = input('');
  /** An arrow leads back to the page below. */
  readonly closeIcon = input<'arrow' | 'cross'>('arrow');

  private readonly sheets = inject(SheetService);

  protected close(): void {
    this.sheets.close();
  }
}
