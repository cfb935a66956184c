import { UserStateModel, userDefaults } from '@app/actions/user-state.model';

/** The slice after a sign-out. Only what isn't the member's own stays. */
export function withoutMember(state: UserStateModel, userID: string | null): UserStateModel {
  const { thirdPartyWrapped, referralsSupported, cateringLink, loyaltyLocations, additionalUserFields } =
    state;
  return {
    ...userDefaults,
    user: { userID, isGuest: true },
    thirdPartyWrapped,
    referralsSupported,
    cateringLink,
    loyaltyLocations,
    additionalUserFields,
  };
}
