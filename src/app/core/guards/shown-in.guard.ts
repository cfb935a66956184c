import { inject } from '@angular/core';
import { CanActivateFn } from '@angular/router';
import { ModeService } from '@app/core/mode/mode.service';
import { Mode } from '@app/core/mode/settled-mode';
import { NavigationService } from '@app/core/navigation/navigation.service';
import { slugOf } from '@app/records/location';
import { AppStore } from '@app/actions/app-store';
import { map } from 'rxjs';

/** For pages that other modes lack. A link that leads there brings the guest back to the order, or to its start. */
export const shownIn =
  (...modes: Mode[]): CanActivateFn =>
  () => {
    const store = inject(AppStore);
    const mode = inject(ModeService);
    const navigation = inject(NavigationService);
    const leadBack = () => {
      const { order } = store.snapshot.order;
      return order ? navigation.navigateToMenuPage(slugOf(order.location)) : navigation.navigateToHomePage();
    };
    // Brands can leave out tables, which is known by then.
    return store
      .whenSet(({ app }) => app.vendorSetup)
      .pipe(map(() => modes.includes(mode.mode) || navigation.refuse(leadBack)));
  };
