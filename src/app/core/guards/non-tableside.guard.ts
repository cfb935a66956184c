import { inject } from '@angular/core';
import { CanActivateFn } from '@angular/router';
import { ModeService } from '@app/core/mode/mode.service';
import { NavigationService } from '@app/core/navigation/navigation.service';
import { refuse } from './refuse';

/** Closes pages that guests at a table don't need. */
export const NonTablesideGuard: CanActivateFn = () =>
  inject(ModeService).mode !== 'tableside' || refuse(inject(NavigationService).navigateToHomePage());
