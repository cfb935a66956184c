import { makeFetchTransport } from '@sentry/angular';
import { withoutTokens } from './without-tokens';

type Transport = ReturnType<typeof makeFetchTransport>;

/** Everything that the monitoring reports leaves here. */
export function startTransport(...settings: Parameters<typeof makeFetchTransport>): Transport {
  const transport = makeFetchTransport(...settings);
  return {
    ...transport,
    send: async (envelope) => {
      const [headers, items] = JSON.parse(withoutSecrets(JSON.stringify(envelope)));
      for (const item of items) {
        if (item[0].type !== 'replay_recording') continue;
        item[1] = await compressed(item[1]);
        item[0].length = item[1].length;
      }
      return transport.send([headers, items]);
    },
  };
}

/**
 * Addresses can be anywhere in a report, and each of their values can say who the guest is or open an account. The
 * label of what was pressed can contain the last digits of a card or the street of a delivery.
 */
export function withoutSecrets(report: string): string {
  return withoutTokens(report)
    .replace(/([?&#"][\w.%[\]-]+=)[^&#\s"\\]+/g, '$1*')
    .replace(/(\[(?:aria-label|title)=\\+")[^"\\]*\d[^"\\]*/g, '$1*');
}

/** The first line only counts the parts of the recording. */
async function compressed(recording: string): Promise<Uint8Array> {
  const start = recording.indexOf('\n') + 1;
  const events = new Blob([recording.slice(start)]).stream().pipeThrough(new CompressionStream('deflate'));
  const parts = new Blob([recording.slice(0, start), await new Response(events).blob()]);
  return new Uint8Array(await parts.arrayBuffer());
}
