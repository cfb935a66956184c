import { inject } from '@angular/core';
import { CanActivateFn } from '@angular/router';
import { ModeService } from '@app/core/mode/mode.service';
import { NavigationService } from '@app/core/navigation/navigation.service';
import { refuse } from './refuse';

/** A guest at a table has no use for this page. */
export const NonTablesideGuard: CanActivateFn = () =>
  inject(ModeService).mode !== 'tableside' || refuse(inject(NavigationService).navigateToHomePage());
