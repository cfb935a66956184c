import { inject } from '@angular/core';
import { CanActivateFn } from '@angular/router';
import { ModeService } from '@app/core/mode/mode.service';
import { NavigationService } from '@app/core/navigation/navigation.service';

/** Closes pages that guests at a table don't need. */
export const NonTablesideGuard: CanActivateFn = () => {
  const navigation = inject(NavigationService);
  return inject(ModeService).mode !== 'tableside' || navigation.refuse(() => navigation.navigateToHomePage());
};
