import { FileRecord } from './file-record';

/** A topic of the built-in home page. */
export interface BrochurePage {
  status: 'published' | 'draft';
  /** With its leading "#". */
  anchor_tag: string | null;
  topic_image: FileRecord | null;
  use_image_as_background: boolean;
  topic_background_color: string | null;
  eyebrow_text: string | null;
  topic_heading: string | null;
  topic_body: string | null;
  heading_color: string | null;
  body_text_color: string | null;
  topic_cta_button_text: string | null;
  topic_cta_button_link: string | null;
  topic_cta_button_color: string | null;
  topic_cta_text_color: string | null;
  /** Colours of the button and its text under the pointer. */
  topic_cta_button_hover_state: string | null;
  topic_cta_text_hover_state: string | null;
}
