/*
 * Shows buttons for the handoff types and passes the tapped one to the component around it,
 * without starting an order itself. The panel appears once the store holds both a user and a first
 * theme entry, because the template nests it in those two checks. Both are signals from the store,
 * so late data brings the panel up without further code.
 */
import { Component, inject, output } from '@angular/core';
import { HandoffType } from '@app/records/handoff-type';
import { handoffNames } from '@app/records/handoffs';
import { AppStore } from '@app/actions/app-store';

/** Buttons for the ways to get an order. The component around it decides which ones to show. */
@Component({
  selector: 'app-order-type-picker',
  template: `
    @if (user(); as user) {
      @if (theme()?.[0]; as theme) {
        <div class="panel" [style.color]="theme.user_onboarding_text_color">
          @if (user.isGuest) {
            <h2>Continue as Guest</h2>
          }
          <div class="main">
            @for (handoffType of usual; track handoffType) {
              <button type="button" class="ov-primary-btn" (click)="handoffTypeClicked(handoffType)">
                {{ names[handoffType] }}
              </button>
            }
          </div>
          or
          <div>
            @for (handoffType of others; track handoffType) {
              {{ $first ? '' : '|' }}
              <button type="button" class="btn btn-link" (click)="handoffTypeClicked(handoffType)">
                {{ names[handoffType] }}
              </button>
            }
          </div>
        </div>
      }
    }
  `,
  styles: `
    :host {
      display: grid;
      justify-items: center;
      height: 100%;
      background: center / cover no-repeat;
    }

    .panel {
      display: flex;
      flex-direction: column;
      align-items: center;
      justify-content: center;
      gap: var(--ov-space-2);
      width: 100%;
      max-width: 544px;
      padding: var(--ov-space-2);
    }

    .main {
      display: grid;
      grid-template-columns: 1fr 1fr;
      gap: var(--ov-space-2);
      width: 100%;
    }

    .btn-link {
      padding-inline: var(--ov-space-1);
      color: inherit;
    }
  `,
})
export class OrderTypePickerComponent {
  private readonly store = inject(AppStore);

  readonly handoffTypeClick = output<HandoffType>();

  protected readonly names = handoffNames;
  /**
   * The array order is the order on the screen. The grid has two equal columns, so these two fill
   * one row.
   */
  protected readonly usual = [HandoffType.pickup, HandoffType.delivery];
  /**
   * Shown as links below the "or". The template puts a bar before each one but the first, so three
   * entries give two bars.
   */
  protected readonly others = [HandoffType.curbside, HandoffType.driveThru, HandoffType.dineIn];
  protected readonly user = this.store.selectSignal(({ user }) => user.user);
  /**
   * May be unset or empty at first. `theme()?.[0]` is then undefined and the panel stays hidden.
   */
  protected readonly theme = this.store.selectSignal(({ app }) => app.theme);

  protected handoffTypeClicked(handoff: HandoffType): void {
    this.handoffTypeClick.emit(handoff);
  }
}
