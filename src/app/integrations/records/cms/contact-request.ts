/** The data that the contact form sends. */
export interface ContactRequest {
  /** Id of the chosen `ContactForm`. */
  inquiry_id: string;
  Name: string;
  Email: string;
  Phone: string;
  Date: string;
  /** The restaurant's name. */
  Location: string;
  Message: string;
  location_id: string;
}
