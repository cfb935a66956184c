import { Provider, ProviderKey } from '@app/integrations/records/providers/provider-keys';
import { ProviderOf } from '@app/integrations/records/providers/vendor-providers';

/** For an integration that works together with another vendor, and needs what that vendor alone has. */
export function isProvider<K extends ProviderKey>(
  provider: Provider | null | undefined,
  key: K,
): provider is ProviderOf<K> {
  return provider?.key === key;
}
