/**
 * Pairs the reCAPTCHA switch with its site key, a string even when disabled.
 */
export interface RecaptchaConfiguration {
  enabled: boolean;
  site_key: string;
}
