export interface PunchhConfiguration {
  punchh_client_id: string;
  sandbox_mode: boolean;
  enable_oauth: boolean;
  enable_catering: boolean;
  /** With the placeholders "{code}", "{jwt}", "{client}" and "{access}". */
  catering_link: string | null;
  guest_catering_link: string | null;
  /** "QR Code", "Bar Code" and the like; anything else shows no code. */
  display_codes_as: string | null;
}
