export interface NovaDineConfiguration {
  /** Who checks passwords: "novadine", or the key of another login provider. */
  provider: string;
}
