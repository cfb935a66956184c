import { Injectable, inject } from '@angular/core';
import { PreferencesKey } from '@app/core/storage/preferences-key';
import { PreferencesService } from '@app/core/storage/preferences.service';
import { VendorID } from '@app/records/vendor-id';
import { Observable, defer, map } from 'rxjs';

const key = PreferencesKey.NOVADINE_USER_ID;

/** Keeps the id of the customer, who may be a guest. */
@Injectable({ providedIn: 'root' })
export class NovadineSessionService {
  private readonly preferences = inject(PreferencesService);

  getUserID(): Observable<string | null> {
    return defer(() => this.preferences.get(key));
  }

  /** Answers the id when it is stored. */
  saveUserID(customerID: VendorID): Observable<string> {
    const id = String(customerID);
    return defer(() => this.preferences.set(key, id)).pipe(map(() => id));
  }

  removeUserID(): Observable<void> {
    return defer(() => this.preferences.remove(key));
  }
}
