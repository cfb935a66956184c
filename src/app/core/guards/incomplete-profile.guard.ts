/*
 * Judges the profile by the store's snapshot at the moment of navigation, so it doesn't wait for a
 * user, and lets the page open if there is none yet.
 */
import { inject } from '@angular/core';
import { CanActivateFn } from '@angular/router';
import { NavigationService } from '@app/core/navigation/navigation.service';
import { AppStore } from '@app/actions/app-store';

/** Sends members to complete their profile first, if something is missing there. */
export const IncompleteProfileGuard: CanActivateFn = (_route, { url }) => {
  const navigation = inject(NavigationService);
  const { user } = inject(AppStore).snapshot.user;
  // A single empty field among the four makes this falsy.
  const isComplete = user?.firstName && user.lastName && user.email && user.phoneNumber;
  return (
    !user ||
    user.isGuest ||
    !!isComplete ||
    navigation.refuse(() => navigation.navigateToIncompleteProfilePage(url))
  );
};
