import { UserStateModel, userDefaults } from '@app/actions/user-state.model';

/** Only what isn't the member's own stays. Who uses the app from now on is up to the caller. */
export function withoutMember(state: UserStateModel): UserStateModel {
  const {
    user,
    thirdPartyWrapped,
    referralsSupported,
    cateringLink,
    loyaltyLocations,
    additionalUserFields,
  } = state;
  return {
    ...userDefaults,
    user,
    thirdPartyWrapped,
    referralsSupported,
    cateringLink,
    loyaltyLocations,
    additionalUserFields,
  };
}
