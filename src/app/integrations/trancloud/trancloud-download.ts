/*
 * Chooses the text for a failed parameter download. A listed return code decides first, whatever
 * the status says; without one, only the status "Error" leads to a general text.
 */
import { TranCloudAnswer } from './trancloud-records';

const failures: Record<string, string> = {
  '003002': 'Pin pad busy, please try running a run a reset on the pin pad.',
  '003326':
    'Invalid Secure Device Type set at Provider. Please contact Datacap and ask them to set the the Secure Device Type to "Provided By POS".',
  '003328':
    'Datacap Configuration not found or incorrect. Please contact Datacap to verify this devices configuration.',
  '003327':
    'Failed on ethernet access. Please verify that your Trancloud and pin pad device are on the network and the network is allowing communication on the correct ports.',
};

/** The reason why a pin pad hasn't taken over its parameters; "" if it has. */
export function downloadFailure({ DSIXReturnCode, CmdStatus }: TranCloudAnswer): string {
  // The comparison is exact. With "Success" and an unlisted code such as "000000", the result is
  // "".
  const isError = CmdStatus === 'Error';
  return (
    failures[DSIXReturnCode ?? ''] ??
    (isError
      ? 'Issue downloading configuration, please check that the configuration set in the CMS is correct.'
      : '')
  );
}
