export interface NovaDineConfiguration {
  /** The service that checks passwords: "novadine", or the key of another one. */
  provider: string;
}
