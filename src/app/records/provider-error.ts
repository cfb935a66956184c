/** A failure whose message is written for the guest and shown unchanged. */
export class ProviderError extends Error {
  override readonly name = 'ProviderError';
}
