/*
 * Pins down the order of callbacks, the replay of actions and the refusal of malformed callbacks.
 */
import { HookCallback, HookService } from './hook.service';

describe('HookService', () => {
  it('passes a value through its filters, the lowest priority first', () => {
    const hooks = new HookService();
    const append = (letter: string) => (text: string, end: string) => text + letter + end;
    // Kept in a constant because duplicates are found by identity: a second `append('c')` would be
    // another function and run as well.
    const twice = append('c');
    hooks.addFilter('title', append('b'));
    hooks.addFilter('title', twice);
    hooks.addFilter('title', twice);
    hooks.addFilter('title', append('a'), 5);

    // Priority 5 runs first though it was added last: "a.", then "a.b.", then "a.b.c.".
    expect(hooks.applyFilters('title', '', '.')).toBe('a.b.c.');
    expect(hooks.applyFilters('slogan', 'Hi')).toBe('Hi');
  });

  it('tells late listeners what they missed, if they want to know', () => {
    const hooks = new HookService();
    const heard: string[] = [];
    const listener = { name: 'late', hear: (what: string) => void heard.push(what) };
    hooks.doAction('order', 'first');
    hooks.doAction('order', 'second');

    hooks.addAction('order', [listener, 'hear']);
    hooks.addAction('order', (what: string) => heard.push(`no replay: ${what}`), 10, false);
    // Only the latest parameters of an action are kept, so "first" is never replayed.
    expect(heard).toEqual(['second']);

    hooks.doAction('order', 'third');
    expect(heard).toEqual(['second', 'third', 'no replay: third']);
  });

  it('refuses anything that isn’t a callback', () => {
    const hooks = new HookService();
    // Adding doesn't check the callback's shape; the error comes when the filter runs.
    hooks.addFilter('title', ['hear'] as unknown as HookCallback);
    expect(() => hooks.applyFilters('title', '')).toThrow('Invalid HookService argument.');
  });
});
