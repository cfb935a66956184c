import { NewAccount } from '@app/records/new-account';

/** What a guest types to join. */
export const bo: NewAccount = {
  email: 'bo+new@example.com',
  password: 'sample-password',
  firstName: 'Bo',
  lastName: 'Park',
  phone: '614-555-0111',
  dob: '1990-05-01',
  emailOptIn: true,
  smsOptIn: false,
};
