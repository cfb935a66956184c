/** The first, large part of the built-in home page. Only brands with a `CustomPage` "home" can do without it. */
export interface BrochureContent {
  /** HTML. */
  brochure_text: string | null;
  textColor: string | null;
  cta_text: string | null;
  cta_link: string | null;
}
