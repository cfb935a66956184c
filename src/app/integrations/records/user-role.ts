/** For whom a piece of the page, a category or a product is meant. */
export enum UserRole {
  member = 1,
  guest = 2,
  all = 3,
}
