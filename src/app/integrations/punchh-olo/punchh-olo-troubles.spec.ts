/*
 * Plays a member's visit against a troubled vendor, one test for each entry of troubles. The steps
 * build on each other: the balance is read before and after a receipt and a redemption, so the
 * differences show whether a repeated request counted twice.
 */
import { troubles } from '@testing/troubled-backend';
import { visitInTrouble } from '@testing/troubled-visits';
import { PunchhOloProviderService } from './punchh-olo-provider.service';

it.each(Object.entries(troubles))(
  'keeps the member signed in, and gives and takes points once, whichever request finds a vendor that %s',
  { timeout: 120_000 },
  (_case, trouble) =>
    visitInTrouble(
      {
        brand: 'solmasa-punchh',
        provider: PunchhOloProviderService,
        trouble,
        atLeast: 8,
        // Compares by reference, so the step has to be passed to insist as the method itself, not
        // wrapped in an arrow function.
        mayBeRefused: (step, punchh) => !!trouble.onlyChanges || step !== punchh.getLoggedInUserInfo,
      },
      async (visit) => {
        const { provider: punchh, insist } = visit;
        await insist(() => punchh.logIn(visit.email, 'sample-password'));
        const user = await insist(punchh.getLoggedInUserInfo);
        await insist(() => punchh.updateUserInfo({ ...user!, firstName: 'Anna' }, []));
        const before = await insist(punchh.getPointsBalance);
        // Cuts off the leading "0.", so 0.123456789 gives 12345678.
        const receipt = String(Math.random()).slice(2, 10);
        await insist(() => punchh.redeemPointsFromScanner(receipt));
        await insist(() => punchh.redeemBankedPoints(1));

        const after = await insist(punchh.getPointsBalance);
        expect(after.points! - before.points!, visit.troubled).toBe(25);
        expect(before.bankedRewards! - after.bankedRewards!, visit.troubled).toBe(1);
        expect(await insist(punchh.getLoggedInUserInfo)).toMatchObject({ firstName: 'Anna' });
      },
    ),
);
