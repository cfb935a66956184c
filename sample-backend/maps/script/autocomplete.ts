/*
 * Turns typing in a field into a list of places and a picked place. An input event leads through a
 * short pause to the search, whose results land in `places`, and `show` redraws the list from
 * them. Arrow keys move `chosen`, while Enter or a press on an item ends in `pick`. That stores
 * the result for `getPlace` before it tells the listener.
 */
import { type FoundPlace, findPlaces } from './geocoder';

/** Lists places below a text field, with the vendor's class names. */
export class Autocomplete {
  private readonly list = document.createElement('div');
  /**
   * One signal serves the three listeners on the field, so a single abort in `stop` removes them
   * together.
   */
  private readonly end = new AbortController();
  private readonly streetsOnly: boolean;
  private onChange = () => {};
  private places: FoundPlace[] = [];
  /**
   * An index into `places`, where -1 means that no item is highlighted.
   */
  private chosen = -1;
  private picked: Partial<FoundPlace> & { name?: string } = {};
  private pause?: ReturnType<typeof setTimeout>;

  constructor(
    private readonly field: HTMLInputElement,
    { types = [] }: { types?: string[] } = {},
  ) {
    this.streetsOnly = types.includes('address');
    this.list.className = 'pac-container';
    this.list.style.cssText =
      'position: absolute; z-index: 1000; background: #fff; box-shadow: 0 2px 6px #0004';
    this.list.hidden = true;
    document.body.append(this.list);

    field.autocomplete = 'off';
    const { signal } = this.end;
    field.addEventListener('input', () => this.searchSoon(), { signal });
    field.addEventListener('keydown', (event) => this.press(event), { signal });
    field.addEventListener('blur', () => this.close(), { signal });
  }

  /**
   * Keeps one listener: a second call replaces the first.
   */
  addListener(_event: 'place_changed', onChange: () => void): void {
    this.onChange = onChange;
  }

  getPlace() {
    return this.picked;
  }

  stop(): void {
    this.end.abort();
    this.list.remove();
  }

  private searchSoon(): void {
    // Every keystroke restarts the 200 ms, so a search goes out only when typing pauses.
    clearTimeout(this.pause);
    this.pause = setTimeout(async () => {
      const text = this.field.value.trim();
      const places = text ? await findPlaces(text).catch(() => []) : [];
      // Drops an answer if the text has changed or the field has lost the focus meanwhile.
      // Otherwise a slow, older answer could replace a newer one or reopen a closed list.
      if (text !== this.field.value.trim() || document.activeElement !== this.field) return;
      this.places = places.filter((place) => !this.streetsOnly || hasStreet(place)).slice(0, 5);
      this.show(-1);
    }, 200);
  }

  private press(event: KeyboardEvent): void {
    const steps: Record<string, number> = { ArrowDown: 1, ArrowUp: -1 };
    if (event.key in steps && this.places.length) {
      event.preventDefault();
      // Counts one extra slot for "nothing chosen", so the arrows pass through it. With 5 places,
      // up from -1 gives (-1 + 1 - 1 + 6) % 6 - 1 = 4, the last item, and down from 4 gives 12 % 6
      // - 1 = -1.
      const count = this.places.length + 1;
      this.show(((this.chosen + 1 + steps[event.key] + count) % count) - 1);
    } else if (event.key === 'Escape') {
      this.close();
    } else if (event.key === 'Enter') {
      // With nothing chosen the index is -1, which yields `undefined`, and `pick` then takes the
      // typed text as the name.
      this.pick(this.places[this.chosen]);
    }
  }

  private pick(place?: FoundPlace): void {
    this.picked = place ?? { name: this.field.value };
    if (place) this.field.value = place.formatted_address;
    this.close();
    this.onChange();
  }

  private close(): void {
    clearTimeout(this.pause);
    // `show` hides the list because it is empty.
    this.places = [];
    this.show(-1);
  }

  private show(chosen: number): void {
    this.chosen = chosen;
    // The rectangle is relative to the window but the list to the page, hence the added scroll
    // offsets.
    const { left, bottom, width } = this.field.getBoundingClientRect();
    Object.assign(this.list.style, {
      left: `${left + scrollX}px`,
      top: `${bottom + scrollY}px`,
      width: `${width}px`,
    });
    this.list.hidden = !this.places.length;
    this.list.replaceChildren(...this.places.map((place, index) => this.item(place, index === chosen)));
  }

  private item(place: FoundPlace, isChosen: boolean): HTMLElement {
    const [first, ...rest] = place.formatted_address.split(', ');
    const item = document.createElement('div');
    item.className = isChosen ? 'pac-item pac-item-selected' : 'pac-item';
    const query = document.createElement('span');
    query.className = 'pac-item-query';
    query.textContent = first;
    item.append(query, ` ${rest.join(', ')}`);
    // `mousedown` comes before the field loses the focus, which closes the list.
    item.addEventListener('mousedown', (event) => {
      // Keeps the focus in the field.
      event.preventDefault();
      this.pick(place);
    });
    return item;
  }
}

function hasStreet({ address_components }: FoundPlace): boolean {
  return address_components.some(({ types }) => types.includes('route'));
}
