import { Injectable } from '@angular/core';
import { ToggleFullMenu } from '@app/store/catalogue/menu.actions';
import { MenuContext, MenuStateModel, menuDefaults } from '@app/store/catalogue/menu-state.model';
import { Action, State } from '@ngxs/store';

@State<MenuStateModel>({ name: 'menu', defaults: menuDefaults })
@Injectable()
export class MenuState {
  @Action(ToggleFullMenu)
  toggleFullMenu(ctx: MenuContext) {
    ctx.patchState({ showFullMenu: !ctx.getState().showFullMenu });
  }
}
