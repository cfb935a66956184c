import { settledMode } from './settled-mode';

describe('settledMode', () => {
  it.each([
    // A first visit
    [null, '', null],
    [null, 'mode=mobile', null],
    [null, 'mode=tableside', 'tableside'],
    [null, 'mode=kiosk', 'kiosk'],

    // The address asks for nothing
    ['mobile', '', null],
    ['desktop', 'location=12', null],
    ['tableside', '', 'tableside'],
    ['kiosk', 'location=12', 'kiosk'],

    // The address asks for what the visit has
    ['tableside', 'mode=tableside', 'tableside'],
    ['mobile', 'mode=mobile', 'mobile'],

    // The address asks for something else
    ['desktop', 'mode=mobile', null],
    ['desktop', 'mode=tableside&location=12&tablenumber=4', 'tableside'],
    ['kiosk', 'mode=tableside&location=12', null],
    ['desktop', 'mode=kiosk&location=12', 'kiosk'],
    ['tableside', 'mode=kiosk&kiosknumber=3', 'kiosk'],
    ['tableside', 'mode=kiosk', null],
  ] as const)('visit in %s mode, address with "%s": %s', (stored, query, mode) => {
    expect(settledMode(stored, new URLSearchParams(query))).toBe(mode);
  });
});
