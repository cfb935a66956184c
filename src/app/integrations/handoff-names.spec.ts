/*
 * Checks that a handoff and its member name both lead to the vendor's mode, and that the mode
 * leads back to the same handoff. A second test covers input that the table of modes doesn't
 * contain.
 */
import { HandoffType } from '@app/records/handoff-type';
import {
  handoffTypeToHandoffType,
  handoffTypeToHandoffTypeReverse,
  handoffTypeToString,
} from './handoff-names';

describe('handoff types', () => {
  it.each([
    [HandoffType.dispatch, 'dispatch', 'dispatch'],
    [HandoffType.driveThru, 'driveThru', 'drivethru'],
    [HandoffType.dineIn, 'dineIn', 'dinein'],
  ])('%i, or "%s", is Olo’s "%s" and back', (handoffType, name, mode) => {
    expect(handoffTypeToHandoffType(handoffType)).toBe(mode);
    expect(handoffTypeToString(name)).toBe(mode);
    expect(handoffTypeToHandoffTypeReverse(mode)).toBe(handoffType);
  });

  // The lookup is exact, so "drive-thru" misses the key "driveThru" and falls back to pickup.
  it('are pickup when unknown', () => {
    expect(handoffTypeToHandoffType(HandoffType.loading)).toBe('pickup');
    expect(handoffTypeToString('drive-thru')).toBe('pickup');
    expect(handoffTypeToHandoffTypeReverse('catering')).toBe(HandoffType.pickup);
  });
});
