/** A reason that the guest can choose in the contact form. */
export interface ContactForm {
  id: number;
  inquiry_type: string;
}
