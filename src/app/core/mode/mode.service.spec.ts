/*
 * Starts ModeService at a given address and checks what it decides and stores. The service reads
 * the address in its constructor, so the address has to be set before the service is injected.
 */
import { TestBed } from '@angular/core/testing';
import { ModeService } from './mode.service';

describe('ModeService', () => {
  const open = (path: string) => {
    history.replaceState(null, '', path);
    return TestBed.inject(ModeService);
  };

  it('remembers the kiosk that the address names', () => {
    expect(open('/?mode=kiosk&kiosknumber=3&location=42&olo-mode=ios').mode).toBe('kiosk');
    expect(sessionStorage).toMatchObject({ mode: 'kiosk', kiosknumber: '3', 'olo-mode': 'ios' });
    expect(localStorage).toMatchObject({ kiosklocation: '42' });
  });

  it('follows the width of the window, but not at a table', () => {
    const resize = (width: number) => {
      window.innerWidth = width;
      window.dispatchEvent(new Event('resize'));
    };

    const mode = open('/?mode=tableside&location=12?utm_source=qr');
    expect(sessionStorage).toMatchObject({ tablesidelocation: '12' });
    // A table's mode adds no resize listener, so the narrow window changes nothing here.
    resize(991);
    expect(mode.mode).toBe('tableside');

    mode.setMobileOrDesktopMode();
    expect(mode.mode).toBe('mobile');
    // 991 still counts as narrow; 992 is the first desktop width.
    resize(992);
    expect(mode.mode).toBe('desktop');
  });
});
