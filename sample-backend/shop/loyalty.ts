import type { Brand, RewardFacts } from '../brand';
import type { Account } from './account';
import type { AppliedCoupon, Basket } from './basket';
import { day, minute, utcOffsetOf } from './opening-hours';
import { priceBasket } from './pricing';
import { Refusal } from './refusal';
import { members, receipt } from './triggers';

/** A member's record at the loyalty vendor. The points and rewards are the sums of its entries. */
export interface LoyaltyMember {
  /** Every token of the member begins with this id. */
  id: string;
  account: Account;
  /** This card is also a gift card, which holds the member's money. */
  cardNumber: string;
  /** The member's answers to questions beside name, e-mail address and phone number. */
  details: Record<string, unknown>;
  /** Changes that don't come from orders. */
  entries: LoyaltyEntry[];
}

export interface LoyaltyEntry {
  /** In milliseconds since 1970. */
  at: number;
  kind: 'joined' | 'ordered' | 'receipt' | 'bought a reward' | 'redeemed at the till';
  points: number;
  /** The number of rewards that were gained or spent, by their id. */
  rewards: Record<number, number>;
  tillCode?: TillCode;
}

/** If nobody uses the code in time, its entry doesn't count any more. */
export interface TillCode {
  text: string;
  validUntil: number;
  /** Banked dollars that the code is worth. */
  dollars: number;
}

export const tillCodeHours = 1;

/**
 * The brand's loyalty program, for whichever vendor runs it: a point for every dollar, and rewards that can
 * be used once.
 */
export class LoyaltyProgram {
  private readonly members = new Map<Account, LoyaltyMember>();
  private lastNumber = 0;
  private readonly usedReceipts = new Set<string>();

  constructor(private readonly brand: Brand) {}

  /** Everybody with an account becomes a member when the program is first asked for them. */
  of(account: Account): LoyaltyMember {
    const known = this.members.get(account);
    if (known) return known;

    const number = ++this.lastNumber;
    const member: LoyaltyMember = {
      id: `m${number}`,
      account,
      cardNumber: `600073${String(number).padStart(4, '0')}000000`,
      details: {},
      entries: [this.welcome(account)],
    };
    this.members.set(account, member);
    return member;
  }

  all(): LoyaltyMember[] {
    return [...this.members.values()];
  }

  find(account: Account): LoyaltyMember | undefined {
    return this.members.get(account);
  }

  /** Finds the member by the first part of a loyalty vendor's token. */
  findID(id: string): LoyaltyMember | undefined {
    return this.all().find((member) => member.id === id);
  }

  findCard(cardNumber: unknown): LoyaltyMember | undefined {
    return this.all().find((member) => member.cardNumber === String(cardNumber));
  }

  leave({ account }: LoyaltyMember): void {
    this.members.delete(account);
  }

  /** Newest first. Codes that have lapsed don't count any more, but some vendors still list them. */
  historyOf({ account, entries }: LoyaltyMember, withLapsed = false): LoyaltyEntry[] {
    const orders = account.orders
      .filter(({ isCanceled }) => !isCanceled)
      .map(({ basket, startsAt }): LoyaltyEntry => ({
        at: startsAt - utcOffsetOf(basket.restaurant) * 60 * minute,
        kind: 'ordered',
        points: Math.floor(priceBasket(basket).subtotal / 100),
        rewards: Object.fromEntries([...basket.rewards, ...spentByCode(basket)].map(({ id }) => [id, -1])),
      }));
    const valid = entries.filter(
      ({ tillCode }) => withLapsed || !tillCode || tillCode.validUntil > Date.now(),
    );
    return [...orders, ...valid].sort((a, b) => b.at - a.at);
  }

  pointsOf(member: LoyaltyMember): number {
    return sum(this.historyOf(member).map(({ points }) => points));
  }

  /** All points that were ever earned, including those that are spent. */
  lifetimePointsOf(member: LoyaltyMember): number {
    return sum(this.historyOf(member).map(({ points }) => Math.max(points, 0)));
  }

  countOf(member: LoyaltyMember, rewardID: number): number {
    return sum(this.historyOf(member).map(({ rewards }) => rewards[rewardID] ?? 0));
  }

  buy(member: LoyaltyMember, rewardID: number, price?: number): void {
    const reward = this.brand.rewards.find(({ id }) => id === rewardID);
    if (!reward) throw new Refusal('This reward does not exist any more.');
    const points = price ?? reward.points;
    if (this.pointsOf(member) < points) throw new Refusal('You don’t have the points for this reward.');
    this.add(member, { kind: 'bought a reward', points: -points, rewards: { [rewardID]: 1 } });
  }

  /** For vendors whose members redeem a reward by its code, in the basket or at the register. */
  codeOf(member: LoyaltyMember, rewardID: number): string {
    return `${member.id}-${rewardID}`.toUpperCase();
  }

  findCoupon(code: string): AppliedCoupon | undefined {
    const [id, rewardID] = code.toLowerCase().split('-');
    const member = this.findID(id);
    const reward = this.brand.rewards.find((each) => String(each.id) === rewardID);
    return member && reward && { code, reward, isSpent: () => this.countOf(member, reward.id) < 1 };
  }

  creditReceipt(member: LoyaltyMember, code: string): void {
    if (!receipt.pattern.test(code)) throw new Refusal('The receipt number is out of range.');
    if (this.usedReceipts.has(code)) throw new Refusal('This receipt has been used already.');
    this.usedReceipts.add(code);
    this.add(member, { kind: 'receipt', points: receipt.points, rewards: {} });
  }

  /** Members bank a dollar for every hundred points that they earn. */
  bankedDollarsOf(member: LoyaltyMember): number {
    const redeemed = sum(this.historyOf(member).map(({ tillCode }) => tillCode?.dollars ?? 0));
    return Math.floor(this.lifetimePointsOf(member) / 100) - redeemed;
  }

  /** Makes a code with which the till redeems a reward. Until then it stays the member's. */
  redeemAtTill(member: LoyaltyMember, rewardID: number): TillCode {
    if (this.countOf(member, rewardID) < 1) throw new Refusal('This reward is not yours any more.');
    const former = this.historyOf(member).find(({ tillCode, rewards }) => tillCode && rewardID in rewards);
    return former?.tillCode ?? this.addTillCode(member, { [rewardID]: 0 });
  }

  redeemDollarsAtTill(member: LoyaltyMember, dollars: number): TillCode {
    if (!(dollars > 0 && dollars <= this.bankedDollarsOf(member))) {
      throw new Refusal('You don’t have that many dollars.');
    }
    return this.addTillCode(member, {}, dollars);
  }

  /** Gives back what a code for the till is worth. */
  returnTillCode(member: LoyaltyMember, text: string): void {
    const left = member.entries.filter(({ tillCode }) => tillCode?.text !== text);
    if (left.length === member.entries.length) throw new Refusal('This code has been used.');
    member.entries = left;
  }

  private addTillCode(member: LoyaltyMember, rewards: Record<number, number>, dollars = 0): TillCode {
    const text = String(Math.floor(1_000_000 + Math.random() * 9_000_000));
    const tillCode = { text, validUntil: Date.now() + tillCodeHours * 60 * minute, dollars };
    this.add(member, { kind: 'redeemed at the till', points: 0, rewards, tillCode });
    return tillCode;
  }

  private add(member: LoyaltyMember, entry: Omit<LoyaltyEntry, 'at'>): void {
    member.entries.push({ at: Date.now(), ...entry });
  }

  /** Everybody gets a reward to begin with. Long-standing members get all of them and some points. */
  private welcome({ email }: Account): LoyaltyEntry {
    const { rewards } = this.brand;
    const joined = (points: number, count: number, daysAgo = 0, given = rewards): LoyaltyEntry => ({
      at: Date.now() - daysAgo * day,
      kind: 'joined',
      points,
      rewards: Object.fromEntries(given.map(({ id }) => [id, count])),
    });
    if (email.startsWith(members.regular.split('@')[0])) return joined(320, 1, 90);
    if (email === members.newcomer) return joined(0, 0);
    if (email === members.almost) return joined(Math.min(...rewards.map(({ points }) => points)) - 1, 0);
    if (email === members.expiring) return joined(80, 2, 29);
    return joined(0, 1, 0, rewards.slice(0, 1));
  }
}

function spentByCode({ coupon }: Basket): RewardFacts[] {
  return coupon?.reward ? [coupon.reward] : [];
}

function sum(numbers: number[]): number {
  return numbers.reduce((total, number) => total + number, 0);
}
