import { openedQuery, settledMode } from '@app/core/mode/settled-mode';
import { timelyFetch } from '@app/core/network/timely-fetch';
import { mode as keptMode, projectKey } from '@app/core/storage/known-before-start';
import { list, onboarding, single } from './queries';

/** The records that every start reads from the CMS, beside the vendor setup. */
const firstRecords = {
  branding: single,
  navbar_settings: single,
  theme_colors: list,
  text_fields: single,
  custom_pages: list,
  contact_form: list,
  main_settings: single,
  promotional_content: single,
  banners: list,
  mobile_app_settings: single,
  onboarding,
  custom_icons: single,
  pwa_settings: single,
  features: list,
  recaptcha_configuration: single,
  olo_configuration: single,
};

interface Answer {
  data?: { project_key?: string; order_provider?: string };
}

declare global {
  /** Keyed by address. An answer is null if it got lost. */
  var firstAnswers: Record<string, Promise<Answer | null>> | undefined;
}

/**
 * Runs in the built index page before the app is there: it asks for the records that the app reads first, and
 * starts the app. Only then does it load the files of the opened page and of the brand's vendor, since they
 * would slow down the app's own. These files are found by the first part of the page's address and by the
 * vendor's key.
 */
export async function requestFirst(
  api: string,
  files: Record<string, string[]>,
  script: string,
): Promise<void> {
  const page = files[location.pathname.split('/')[1]];
  const appLoaded = Promise.all([isParsed(), isPreloaded(script)]).then(() => {
    preload(page ?? files['brochure']);
    run(script);
  });

  const lookUp = () =>
    ask(projectKeyAddress(api), projectKeyHeaders).then((answer) => answer?.data?.project_key);
  const knownKey = projectKey.get() || lookUp();
  const key = await knownKey;
  if (!key) return;

  const read = (collection: string, query: object = single) =>
    ask(`${api}/${key}/items/${collection}?${new URLSearchParams(query as Record<string, string>)}`);
  const mode = settledMode(keptMode.get(), openedQuery());
  const vendorSetup = read(mode === 'tableside' ? 'tableside_vendor_setup' : 'vendor_setup');
  Object.entries(firstRecords).forEach(([collection, query]) => read(collection, query));
  if (mode === 'kiosk') read('kiosk_content');
  // The brand's own pages can be shown before the vendor is asked for anything.
  if (page) {
    const vendor = (await vendorSetup)?.data?.order_provider ?? '';
    await appLoaded;
    preload(files[vendor]);
  }
}

/** Hands out the answer that the index page has asked for at this address. Each can be taken once. */
export function takeFirstAnswer(address: string): Promise<Answer | null> | undefined {
  const answer = globalThis.firstAnswers?.[address];
  delete globalThis.firstAnswers?.[address];
  return answer;
}

export const projectKeyHeaders = { 'X-Requested-With': 'XMLHttpRequest' };

export function projectKeyAddress(api: string): string {
  return `${api}/orvanta/custom/orvanta/get-project-key?domain=${location.hostname}`;
}

function ask(address: string, headers?: Record<string, string>): Promise<Answer | null> {
  const answer = timelyFetch(address, { headers })
    .then((response) => (response.ok ? response.json() : null))
    .catch(() => null);
  (globalThis.firstAnswers ??= {})[address] = answer;
  return answer;
}

/** Only then have the polyfills run, too. */
function isParsed(): Promise<unknown> {
  return new Promise((resolve) => document.addEventListener('DOMContentLoaded', resolve));
}

/** Resolves even if the file is lost, since its script asks for it again. */
async function isPreloaded(file: string): Promise<void> {
  if (!document.createElement('link').relList.supports('modulepreload')) return;
  await new Promise<void>((resolve) => {
    const settle = ({ target }: Event) => {
      if ((target as Element).getAttribute?.('href') === file) resolve();
    };
    document.addEventListener('load', settle, true);
    document.addEventListener('error', settle, true);
  });
}

function preload(files: string[] = []): void {
  for (const href of files) {
    document.head.append(Object.assign(document.createElement('link'), { rel: 'modulepreload', href }));
  }
}

function run(src: string): void {
  document.head.append(Object.assign(document.createElement('script'), { type: 'module', src }));
}
