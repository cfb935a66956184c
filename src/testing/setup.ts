import { TestBed } from '@angular/core/testing';
import { environment } from '@environments/environment';
import { clearTimers } from './timers';

const backends = process.env['SAMPLE_BACKENDS']!.split(',');
environment.domainAPI = `${backends[Number(process.env['VITEST_POOL_ID']) - 1]}/api`;
// The tests' window runs no scripts.
environment.platformMapsScript = '';

// All spec files of a worker share one window, so each test hands it on as it found it.
afterEach(() => {
  TestBed.resetTestingModule();
  clearTimers();
  vi.useRealTimers();
  jsdom.reconfigure({ url: 'http://localhost/' });
  localStorage.clear();
  sessionStorage.clear();
  document.documentElement.replaceWith(document.implementation.createHTMLDocument().documentElement);
});
