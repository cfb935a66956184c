import { readTrackingStatus, untracked } from './tracking-status';

it.each([
  ['Scheduled', ['isScheduled']],
  ['Canceled', ['hasCanceled']],
  ['Pending', ['hasConfirmed']],
  ['PickupInProgress', ['hasConfirmed', 'hasFinishedPrep']],
  ['DeliveryInProgress', ['hasConfirmed', 'hasFinishedPrep', 'hasPickedUp']],
  ['Delivered', ['hasConfirmed', 'hasFinishedPrep', 'hasPickedUp', 'hasDelivered']],
])('knows what "%s" means', (status, expected) => {
  const read = readTrackingStatus(status, untracked);
  expect(Object.keys(read).filter((key) => read[key as keyof typeof read])).toEqual(expected);
  expect(readTrackingStatus('LostInTheFog', read)).toBe(read);
});
