/*
 * Checks which of several marked elements gets the focus.
 */
import { showFault } from './show-fault';

/**
 * Without a `tabindex` a div couldn't be focused.
 */
const wrong = 'tabindex="-1" aria-invalid="true"';

it.each([
  ['a group', `<div id="there" ${wrong}><input /></div>`],
  ['a field in a group', `<div ${wrong}><input /><input id="there" ${wrong} /></div>`],
  ['nothing folded away', `<div ${wrong} id="there"><p inert><input ${wrong} /></p></div>`],
])('leads to %s', async (_, fields) => {
  document.body.innerHTML = `<form>${fields}</form>`;
  Element.prototype.scrollIntoView = vi.fn();
  showFault('form');
  // The focus moves in a timeout, after `showFault` has returned.
  await vi.waitFor(() => expect(document.activeElement?.id).toBe('there'));
});
