import { Capacitor } from '@capacitor/core';

/** Gives the phone of this test these plugins. Without it there are none. */
export function installPlugins(...names: string[]): void {
  const install = (PluginHeaders?: object[]) => Object.assign(Capacitor, { PluginHeaders });
  install(names.map((name) => ({ name, methods: [] })));
  onTestFinished(() => void install());
}
