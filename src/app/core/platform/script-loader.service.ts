import { Injectable } from '@angular/core';

/** Loads outside scripts, each only once. */
@Injectable({ providedIn: 'root' })
export class ScriptLoaderService {
  private readonly loads = new Map<string, Promise<void>>();

  /** Resolves once the script has run. A script that failed to load is tried again by the next call. */
  load(url: string, id = ''): Promise<void> {
    let load = this.loads.get(url);
    if (!load) {
      load = append(url, id);
      this.loads.set(url, load);
      load.catch(() => this.loads.delete(url));
    }
    return load;
  }

  /** Removes the script from the page, so that the next `load` runs it again. */
  unload(url: string): void {
    document.querySelector(`script[src="${url}"]`)?.remove();
    this.loads.delete(url);
  }
}

function append(url: string, id: string): Promise<void> {
  return new Promise((resolve, reject) => {
    const script = document.createElement('script');
    script.src = url;
    if (id) script.id = id;
    script.onload = () => resolve();
    script.onerror = () => {
      script.remove();
      // The message leaves out the address, which can contain a key.
      reject(new Error('A script could not be loaded.'));
    };
    document.head.append(script);
  });
}
