/*
 * Describes four kinds of guest by the steps that lead each of them to a placed order, and hands
 * every story to the same function, `tellInTrouble`. A step is a function of the app that resolves
 * when its action is done. Steps pass nothing to each other directly: what one leaves in the app's
 * store is what the next one finds, so their order within a story matters.
 */
import { RedeemReward, StartGroupOrder, ValidateOrder } from '@app/actions/order.actions';
import { SetRewards } from '@app/actions/user.actions';
import { HandoffType } from '@app/records/handoff-type';
import { addProduct, cash, giftCardAndCard, placeOrder, run, savedCard, startOrder } from '@testing/orders';
import { chooseOloRewards, mercado, withOloRewards } from '@testing/rewards';
import {
  Step,
  Story,
  applyCoupon,
  deliver,
  fill,
  forTomorrow,
  order,
  start,
  tellInTrouble,
  tip,
} from '@testing/troubled-orders';

const validate: Step = (app) => run(app, new ValidateOrder());
/**
 * The deadline lies 86,400,000 ms ahead, which is 24 hours, so the group is still open when the
 * later steps run.
 */
const gather: Step = (app) =>
  run(app, new StartGroupOrder('Lunch', [], new Date(Date.now() + 86_400_000), 'Ana Lee'));
const fillForAna: Step = (app) => addProduct(app, 'The Brinworth', 'Ana Lee');
const startAtTable: Step = (app) => startOrder(app, { handoffType: HandoffType.dineIn });
const startTacos: Step = (app) => startOrder(app, { locationID: mercado });
const fillTacos: Step = (app) => addProduct(app, 'Al Pastor');
/**
 * Loads the rewards for this restaurant first, since the action needs a whole reward record and
 * not just a name.
 */
const redeem: Step = async (app) => {
  const { user } = await run(app, new SetRewards(null, mercado));
  await run(app, new RedeemReward(user.rewards!.find(({ name }) => name === '$5 Off')!));
};

describe.each<Story>([
  {
    who: 'guest',
    steps: [
      start,
      fill,
      deliver,
      validate,
      (app) => placeOrder(app, giftCardAndCard(order(app)!.totalCents)),
    ],
  },
  {
    who: 'guest at a table',
    app: { path: '/?mode=tableside&location=101&tablenumber=5' },
    steps: [startAtTable, fill, applyCoupon, (app) => placeOrder(app, cash)],
  },
  {
    who: 'host of a group',
    isMember: true,
    steps: [start, gather, fillForAna, forTomorrow, tip, (app) => placeOrder(app, savedCard)],
  },
  {
    who: 'member with a reward',
    prepare: chooseOloRewards,
    app: withOloRewards,
    isMember: true,
    steps: [startTacos, fillTacos, redeem, (app) => placeOrder(app, savedCard)],
  },
])('a $who', tellInTrouble);
