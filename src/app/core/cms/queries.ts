/** Every field, with related records in place three levels down. */
const fields = '*.*.*.*';

/** How the CMS is asked for a collection's one record. */
export const single = { fields, single: true, activity_skip: 1 };

/** ... for all of its records. */
export const list = { fields, single: false, limit: -1, activity_skip: 1 };

/** ... for the slides that introduce the phone app. */
export const onboarding = { fields: '*.*', limit: -1 };
