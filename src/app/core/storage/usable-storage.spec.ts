/*
 * Checks the storage wrapper in two cases: a window that refuses its local storage, and a storage
 * too full to write. Each test sets up the failure first and then installs the wrapper, which
 * picks up the prototype's methods at that moment. Afterwards the real methods and window property
 * are put back.
 */
import { keepStorageUsable } from './usable-storage';

/**
 * Taken before a test replaces anything, so these stay the browser's own methods.
 */
const real = Object.getOwnPropertyDescriptors(Storage.prototype);
const windows = Object.getOwnPropertyDescriptors(window);

describe('storage', () => {
  afterEach(() => {
    vi.restoreAllMocks();
    Object.defineProperties(Storage.prototype, real);
    Object.defineProperty(window, 'localStorage', windows.localStorage);
  });

  it('keeps values for the visit if the browser forbids it', () => {
    const get = () => {
      throw new DOMException('Forbidden', 'SecurityError');
    };
    Object.defineProperty(window, 'localStorage', { configurable: true, get });
    keepStorageUsable();

    expect(localStorage.getItem('menuView')).toBeNull();
    localStorage.setItem('menuView', 'list');
    expect(localStorage.getItem('menuView')).toBe('list');
    localStorage.removeItem('menuView');
    expect(localStorage.getItem('menuView')).toBeNull();
  });

  it('keeps new values for the visit if it is full, and the next visit finds no old ones', () => {
    localStorage.setItem('token', 'old');
    sessionStorage.setItem('token', 'of the visit');
    const setItem = vi.spyOn(Storage.prototype, 'setItem').mockImplementation(() => {
      throw new DOMException('Full', 'QuotaExceededError');
    });
    keepStorageUsable();

    localStorage.setItem('token', 'new');
    expect(localStorage.getItem('token')).toBe('new');
    expect(sessionStorage.getItem('token')).toBe('of the visit');
    // The real getItem bypasses the values in memory and shows that the old token is gone from the
    // storage itself.
    expect(Reflect.apply(real.getItem.value!, localStorage, ['token'])).toBeNull();
    expect(setItem).toHaveBeenCalledOnce();
  });
});
