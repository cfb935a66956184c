/** A reason for writing, offered by the contact form. */
export interface ContactForm {
  id: number;
  inquiry_type: string;
}
