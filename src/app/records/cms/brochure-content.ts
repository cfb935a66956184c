/** The first, large part of the built-in home page. */
export interface BrochureContent {
  /** HTML. */
  brochure_text: string | null;
  textColor: string | null;
  cta_text: string | null;
  cta_link: string | null;
}
