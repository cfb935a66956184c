import { Component } from '@angular/core';
import { DesktopConfirmationComponent, orderParts } from './desktop-confirmation.component';

/**
 * The confirmation on phones. It also lets guests check in and tell the restaurant that they have arrived.
 */
@Component({
  selector: 'app-mobile-confirmation',
  imports: orderParts,
  templateUrl: './desktop-confirmation.component.html',
  styleUrl: './column.scss',
})
export class MobileConfirmationComponent extends DesktopConfirmationComponent {
  protected override readonly isMobile = true;
}
