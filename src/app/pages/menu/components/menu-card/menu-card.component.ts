/*
 * Takes the texts, colours and picture address of a card as separate inputs instead of a category,
 * so that the parent decides what fills them. Whether names are shown at all is the one thing that
 * it reads from the store.
 */
import { Component, inject, input, output } from '@angular/core';
import { ModeService } from '@app/core/mode/mode.service';
import { TruncatePipe } from '@app/core/pipes/text.pipes';
import { FoodPictureDirective } from '@app/core/ui/food-picture.directive';
import { AppStore } from '@app/actions/app-store';
import { NgbTooltip } from '@ng-bootstrap/ng-bootstrap/tooltip';

/** A category's card on a wide screen. */
@Component({
  selector: 'app-menu-card',
  imports: [FoodPictureDirective, NgbTooltip, TruncatePipe],
  templateUrl: './menu-card.component.html',
  styleUrls: ['./menu-card.component.scss', './info-corner.scss'],
})
export class MenuCardComponent {
  protected readonly mode = inject(ModeService);

  readonly name = input.required<string>();
  /** The number of characters of the name to show below the picture. */
  readonly nameLimit = input(Infinity);
  readonly description = input<string | null>();
  readonly imageUrl = input<string | null>();
  readonly badgeColor = input<string | null>();
  readonly badgeTextColor = input<string | null>();
  readonly badgeText = input<string | null>();

  /**
   * Carries a string, which a parent is free to ignore, as the phone's card does.
   */
  readonly clickedCard = output<string>();

  /**
   * Missing settings count as false, so this turns true only after they have loaded.
   */
  protected readonly showsName = inject(AppStore).selectSignal(
    ({ app }) => !!app.mainSettings?.show_category_name,
  );
}
