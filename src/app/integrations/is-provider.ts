import { Provider, ProviderKey } from '@app/records/providers/provider-keys';
import { ProviderOf } from '@app/records/providers/vendor-providers';

/** For integrations that work together with one certain vendor and need operations that only it has. */
export function isProvider<K extends ProviderKey>(
  provider: Provider | null | undefined,
  key: K,
): provider is ProviderOf<K> {
  return provider?.key === key;
}
