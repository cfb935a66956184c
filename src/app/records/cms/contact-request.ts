/** The data that the contact form sends. */
export interface ContactRequest {
  /** Id of the chosen `ContactForm`. */
  inquiry_id: string;
  Name: string;
  Email: string;
  Phone: string;
  Date: string;
  /** The restaurant's city, name and street; not sent if the guest chose none. */
  Location?: string;
  Message: string;
  /** "No Location" if the guest chose that, and empty if there was nothing to choose. */
  location_id: string;
}
