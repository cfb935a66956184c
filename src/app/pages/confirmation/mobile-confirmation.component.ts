import { Component } from '@angular/core';
import { DesktopConfirmationComponent, orderParts } from './desktop-confirmation.component';

/** The same with a check-in and a word to the restaurant on arrival. */
@Component({
  selector: 'app-mobile-confirmation',
  imports: orderParts,
  templateUrl: './desktop-confirmation.component.html',
  styleUrl: './column.scss',
})
export class MobileConfirmationComponent extends DesktopConfirmationComponent {
  protected override readonly isMobile = true;
}
