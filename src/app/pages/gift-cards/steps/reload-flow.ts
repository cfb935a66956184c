/** Key of the flow that puts money on a card. The keys of the other flows are the vendor's programs. */
export const reloadFlow = 'RECHARGE';
