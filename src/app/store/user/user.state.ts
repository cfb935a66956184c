import { Injectable } from '@angular/core';
import { SetThirdPartyWrapped } from '@app/store/catalogue/user.actions';
import { UserContext, UserStateModel, userDefaults } from '@app/store/catalogue/user-state.model';
import { Action, NgxsOnInit, State } from '@ngxs/store';

@State<UserStateModel>({ name: 'user', defaults: userDefaults })
@Injectable()
export class UserState implements NgxsOnInit {
  /** Every visit begins as a guest's. */
  ngxsOnInit(ctx: UserContext) {
    ctx.patchState({ user: { userID: null, isGuest: true } });
  }

  @Action(SetThirdPartyWrapped)
  setThirdPartyWrapped(ctx: UserContext, { isThirdPartyWrapped }: SetThirdPartyWrapped) {
    ctx.patchState({ thirdPartyWrapped: isThirdPartyWrapped });
  }
}
