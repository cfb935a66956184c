import { Capacitor } from '@capacitor/core';

/**
 * Whether this is a phone app that has the plugin. Brands can leave plugins out, and some come from the vendors.
 * Capacitor's own `isPluginAvailable()` also says yes if only the plugin's JavaScript is there.
 */
export function hasPlugin(name: string): boolean {
  const { PluginHeaders: plugins } = Capacitor as { PluginHeaders?: readonly { name: string }[] };
  return !!plugins?.some((plugin) => plugin.name === name);
}
