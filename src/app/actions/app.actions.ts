/*
 * Declares the actions that concern the app as a whole, such as its title, footer and busy state.
 * An instance carries its values unchanged to the handler, which NGXS finds by the static `type`.
 * That string must differ from those in the other action modules, which `actions.spec.ts` checks.
 */
import { KioskConfig } from '@app/records/cms/kiosk-config';
import { MenuView } from '@app/records/menu-view';

export class InitializeAppState {
  static readonly type = '[App] Initialize App State';
  constructor(readonly mode: string) {}
}

export class UpdateTitle {
  static readonly type = '[App] Update Title';
  constructor(readonly title: string) {}
}

export class SetRouteBack {
  static readonly type = '[App] Set Route Back';
  constructor(readonly route: string) {}
}

export class CloseAnnouncementBar {
  static readonly type = '[App] Close Announcement Bar';
}

export class InitializeGoogleMaps {
  static readonly type = '[App] Initialize Google Maps';
  constructor(readonly key: string | null) {}
}

export class SetShowFooter {
  static readonly type = '[App] Set Show Footer';
  constructor(readonly show: boolean) {}
}

export class SwitchMenuView {
  static readonly type = '[App] Switch Menu View';
  constructor(readonly view: MenuView) {}
}

export class SetLoading {
  static readonly type = '[App] Set Loading';
  constructor(readonly loading: boolean) {}
}

export class SetKioskConfig {
  static readonly type = '[App] Set Kiosk Config';
  constructor(readonly config: KioskConfig) {}
}
