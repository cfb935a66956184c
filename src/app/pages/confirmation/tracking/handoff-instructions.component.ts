import { Component, computed, inject, input } from '@angular/core';
import { HandoffType } from '@app/records/handoff-type';
import { Location } from '@app/records/location';
import { AppStore } from '@app/actions/app-store';

type InstructionsField = keyof Location & `${string}Instructions`;

const instructions: Partial<Record<HandoffType, [title: string, field: InstructionsField]>> = {
  [HandoffType.pickup]: ['Pickup Instructions', 'pickupInstructions'],
  [HandoffType.curbside]: ['Curbside Pickup Instructions', 'curbsideInstructions'],
  [HandoffType.dineIn]: ['Dine-in Instructions', 'tablesideInstructions'],
  [HandoffType.driveThru]: ['Drive Thru Instructions', 'driveThruInstructions'],
  [HandoffType.delivery]: ['Delivery Instructions', 'deliveryInstructions'],
  [HandoffType.dispatch]: ['Delivery Instructions', 'dispatchInstructions'],
};

/** The restaurant's instructions for getting the order. */
@Component({
  selector: 'app-handoff-instructions',
  template: `
    @if (shown(); as shown) {
      <i class="bi bi-info-circle" aria-hidden="true"></i>
      <div>
        <b>{{ shown.title }}</b>
        <p class="ov-plain-text">{{ shown.text }}</p>
      </div>
    }
  `,
  styles: `
    :host {
      display: flex;
      gap: var(--ov-space-2);
      padding: var(--ov-space-2);
      border-radius: var(--ov-radius);
      background: var(--ov-surface-soft);
      text-align: start;

      &:empty {
        display: none;
      }
    }

    .bi {
      color: var(--ov-accent-text);
      font-size: 1.5rem;
    }
  `,
})
export class HandoffInstructionsComponent {
  readonly location = input.required<Location>();
  readonly handoffType = input.required<HandoffType>();

  private readonly isOn = inject(AppStore).selectSignal(({ app }) => app.mainSettings?.show_instructions);

  protected readonly shown = computed(() => {
    const [title, field] = instructions[this.handoffType()] ?? [];
    const text = field && this.location()[field];
    return this.isOn() && text ? { title, text } : null;
  });
}
