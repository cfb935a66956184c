/*
 * Wraps the wide screen's card for a phone: it unpacks a category into that card's inputs,
 * shortens the name to suit the screen, and adds an info button if there is a description. The
 * button opens the description in a dialog, whose content is the template at the end of the
 * markup. A click on the card is passed on without a payload, because the parent knows the
 * category.
 */
import { Component, TemplateRef, inject, input, output, viewChild } from '@angular/core';
import { MobileService } from '@app/core/mode/mobile.service';
import { DialogService } from '@app/core/ui/dialog.service';
import { Category } from '@app/records/menu';
import { MenuCardComponent } from './menu-card.component';

/** A category's card on a phone. */
@Component({
  selector: 'app-mobile-menu-card',
  imports: [MenuCardComponent],
  template: `
    @let card = category();
    <app-menu-card
      [name]="card.name"
      [nameLimit]="calculateTruncate()"
      [imageUrl]="imageUrl()"
      [badgeColor]="card.badge_color"
      [badgeTextColor]="card.badge_text_color"
      [badgeText]="card.badge_text"
      (clickedCard)="categoryClicked()"
    />
    @if (card.description) {
      <button type="button" class="info" [attr.aria-label]="'About ' + card.name" (click)="openInfoModal()">
        <i class="bi bi-info-circle" aria-hidden="true"></i>
      </button>
    }
    <ng-template #infoModal>
      <p id="dialog-title" tabindex="0" class="p-4">{{ card.description }}</p>
    </ng-template>
  `,
  styles: `
    :host {
      position: relative;
      display: grid;
      grid-template-columns: minmax(0, 1fr);
    }
  `,
  styleUrl: './info-corner.scss',
})
export class MobileMenuCardComponent {
  private readonly dialogs = inject(DialogService);
  private readonly mobile = inject(MobileService);

  readonly category = input.required<Category>();
  readonly imageUrl = input<string | null>();

  readonly clickedCategory = output<void>();

  /**
   * Can be read only once the view exists. A click on the info button is late enough for that.
   */
  private readonly infoModal = viewChild.required<TemplateRef<unknown>>('infoModal');

  protected categoryClicked(): void {
    this.clickedCategory.emit();
  }

  /** The number of characters that fit into the name's two lines. */
  protected calculateTruncate(): number {
    // A width of 390 gives 390 * 0.11 - 8 = 34.9, thus 34 characters.
    return Math.floor(this.mobile.width() * 0.11 - 8);
  }

  protected openInfoModal(): void {
    // Closes first and opens afterwards; the other way round, the description itself would be
    // closed again.
    this.dialogs.closeAll();
    this.dialogs.open(this.infoModal(), { windowClass: 'card-info-modal' });
  }
}
