/*
 * Messages to the store about the menu slice. NGXS matches them to handlers by `type`.
 */
import { HandoffType } from '@app/records/handoff-type';

export class SetMenu {
  static readonly type = '[Menu] Set Menu';
  constructor(
    readonly locationID: string,
    readonly handoffType: HandoffType,
  ) {}
}

export class SetCategory {
  static readonly type = '[Menu] Set Category';
  constructor(
    readonly locationID: string,
    readonly handoffType: HandoffType,
    readonly categoryName: string,
  ) {}
}

export class SetProduct {
  static readonly type = '[Menu] Set Product';
  /**
   * The three strings come first and the handoff last, unlike in `SetCategory`. The compiler can't
   * notice two swapped strings.
   */
  constructor(
    readonly locationID: string,
    readonly categoryName: string,
    readonly productName: string,
    readonly handoffType: HandoffType,
  ) {}
}

export class SetStaticMenu {
  static readonly type = '[Menu] Set Static Menu';
}

export class ToggleFullMenu {
  static readonly type = '[Menu] Toggle Full Menu';
}
