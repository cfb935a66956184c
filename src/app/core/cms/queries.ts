/** Every field, with related records in place three levels down. */
const fields = '*.*.*.*';

/** Asks for a collection's only record. */
export const single = { fields, single: true, activity_skip: 1 };

/** Asks for all records of a collection. */
export const list = { fields, single: false, limit: -1, activity_skip: 1 };

/** Asks for the slides that introduce the phone app. */
export const onboarding = { fields: '*.*', limit: -1 };
