/*
 * Checks what leaves for the monitoring service: first the masking of texts by itself, then a
 * whole envelope that goes through the transport to a mocked `fetch`. The second test takes the
 * request's body apart again, since recordings are masked, compressed and measured in that order.
 */
import { Blob } from 'node:buffer';
import { inflateSync } from 'node:zlib';
import { startTransport, withoutSecrets } from './sentry-transport';

// Masked values end at whitespace, a quote, a backslash, `&` or `#`, which is why the colon before
// 500 goes, too. Labels are masked only if they contain a digit, so "Add Burger" stays.
it.each([
  ['the page', '"/user/reset-password?resetcode=a1#t=b2"', '"/user/reset-password?resetcode=*#t=*"'],
  [
    'the page to return to',
    '"/user/login?returnUrl=%2F%3Fcode%3Da1&group=2"',
    '"/user/login?returnUrl=*&group=*"',
  ],
  ['a request', 'GET /guest.json?username=ana%40example.com: 500', 'GET /guest.json?username=* 500'],
  ['a path', '"/olo/users/a1b2/contactdetails"', '"/olo/users/*/contactdetails"'],
  ['a query by itself', '{"url.query":"t=a1&phone=6145550100"}', '{"url.query":"t=*&phone=*"}'],
  [
    'a recording',
    String.raw`"[{\"href\":\"/?t=a1\",\"width\":390}]"`,
    String.raw`"[{\"href\":\"/?t=*\",\"width\":390}]"`,
  ],
  [
    'a pressed button',
    String.raw`"button[aria-label=\"Delete Visa ending in 1111\"][type=\"button\"]"`,
    String.raw`"button[aria-label=\"*\"][type=\"button\"]"`,
  ],
  ['a pressed delivery address', String.raw`"b[title=\"12 Main St\"]"`, String.raw`"b[title=\"*\"]"`],
  [
    'what the guest orders',
    String.raw`"a[aria-label=\"Add Burger\"]"`,
    String.raw`"a[aria-label=\"Add Burger\"]"`,
  ],
])('reports %s without secrets', (_, report, expected) => {
  expect(withoutSecrets(report)).toBe(expected);
});

it('cleans recordings before it compresses them', async () => {
  // The transport streams a `Blob` through the compression, and Node's has the stream for that.
  vi.stubGlobal('Blob', Blob);
  const request = vi.fn<typeof fetch>().mockResolvedValue(new Response());
  const events = [{ type: 4, data: { href: 'http://localhost/user/reset-password?resetcode=a1b2' } }];
  // A line that stays readable, then the events that get compressed.
  const recording = `{"segment_id":0}\n${JSON.stringify(events)}`;

  const options = { url: 'https://monitoring.test', recordDroppedEvent: () => {} };
  await startTransport(options, request).send([
    { event_id: '1', sent_at: '' },
    [
      [{ type: 'replay_event' }, { type: 'replay_event' } as never],
      [{ type: 'replay_recording', length: recording.length }, recording],
    ],
  ]);

  const body = Buffer.from(request.mock.calls[0][1]!.body as Uint8Array);
  const start = body.indexOf('{"segment_id":0}\n');
  // The line right before the recording is its header. The recording comes last, so its length
  // must be all the bytes that remain.
  const { length } = JSON.parse(body.subarray(0, start).toString().trim().split('\n').at(-1)!);
  expect(length).toBe(body.length - start);
  const sent = inflateSync(body.subarray(body.indexOf('\n', start) + 1)).toString();
  expect(JSON.parse(sent)[0].data.href).toBe('http://localhost/user/reset-password?resetcode=*');
});
