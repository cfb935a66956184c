/** Loaded as the vendor's script is: it says that it is ready by calling what `callback` names. */
const { searchParams } = new URL((document.currentScript as HTMLScriptElement).src);

import('./google-maps').then(({ maps }) => {
  const page = window as unknown as Record<string, unknown>;
  page['google'] = { maps };
  (page[searchParams.get('callback') ?? ''] as (() => void) | undefined)?.();
});
