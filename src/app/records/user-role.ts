/** The guests who see a part of the page, a category or a product. */
export enum UserRole {
  member = 1,
  guest = 2,
  all = 3,
}
