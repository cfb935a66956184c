/** The data that Google's button for saving a pass needs. */
export interface GooglePassData {
  /** The signed save-to-wallet token. */
  jwt: string;
  theme: string;
  size: string;
  /** Reported back once the pass is saved; may be empty. */
  code: string;
}
