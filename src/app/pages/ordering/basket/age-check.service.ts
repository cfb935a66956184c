import { Injectable, inject } from '@angular/core';
import { ToastService } from '@app/core/messages/toast.service';
import { remembered } from '@app/core/storage/remembered';
import { AgeCheckComponent } from '@app/core/ui/age-check.component';
import { DialogService } from '@app/core/ui/dialog.service';
import { Product } from '@app/records/product';

/** Asks once a visit whether the guest may buy alcohol. */
@Injectable({ providedIn: 'root' })
export class AgeCheckService {
  private readonly dialogs = inject(DialogService);
  private readonly toast = inject(ToastService);

  /** Tells whether the product may be added. Guests who are too young see a message. */
  async passes({ isAlcohol }: Pick<Product, 'isAlcohol'>): Promise<boolean> {
    if (!isAlcohol || remembered.isAdult.get()) return true;
    const { result } = await this.dialogs.open(AgeCheckComponent);
    const answer = await result;
    if (answer === 'Yes') remembered.isAdult.set(true);
    else if (answer) this.toast.danger('You must be 21 or older to order this item.');
    return answer === 'Yes';
  }
}
