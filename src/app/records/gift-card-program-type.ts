export enum GiftCardProgramType {
  REWARDS_FROM_POINTS = 'REWARDS_FROM_POINTS',
  /** Physical cards. */
  GIFT_CARD = 'GIFT_CARD',
  /** E-mailed cards. */
  EGIFT = 'EGIFT',
}
