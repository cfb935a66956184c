/** The steps of a delivery that are done. */
export interface TrackingStatus {
  hasConfirmed: boolean;
  hasFinishedPrep: boolean;
  hasPickedUp: boolean;
  hasDelivered: boolean;
  hasCanceled: boolean;
  isScheduled: boolean;
}

const way = ['Pending', 'PickupInProgress', 'DeliveryInProgress', 'Delivered'];

/** Adds the courier's status to the steps before. An unknown one changes nothing. */
export function readTrackingStatus(status: string, before: TrackingStatus): TrackingStatus {
  const isKnown = [...way, 'Scheduled', 'Canceled'].includes(status);
  return isKnown ? toTrackingStatus(status) : before;
}

function toTrackingStatus(status: string): TrackingStatus {
  const reached = way.indexOf(status);
  return {
    hasConfirmed: reached >= 0,
    hasFinishedPrep: reached >= 1,
    hasPickedUp: reached >= 2,
    hasDelivered: reached >= 3,
    hasCanceled: status === 'Canceled',
    isScheduled: status === 'Scheduled',
  };
}

export const untracked = toTrackingStatus('');
