export interface NovaDineConfiguration {
  /** The service that checks passwords: "novadine", or the key of another one. If empty, it is NovaDine. */
  provider: string | null;
}
