/** Like the vendor's script, it calls the function that `callback` names when it is ready. */
const { searchParams } = new URL((document.currentScript as HTMLScriptElement).src);

import('./google-maps').then(({ maps }) => {
  const page = window as unknown as Record<string, unknown>;
  page['google'] = { maps };
  (page[searchParams.get('callback') ?? ''] as (() => void) | undefined)?.();
});
