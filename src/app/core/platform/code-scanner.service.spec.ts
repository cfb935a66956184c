/*
 * Feeds the scanner service one plugin answer after another and checks what the guest gets: a
 * code, a message or null. Each answer is used up by the next `scan()`, so the two must stay in
 * pairs.
 */
import { TestBed } from '@angular/core/testing';
import { CodeScannerService, scannerPlugin } from './code-scanner.service';

const [qr, ean13, ean8, upcA] = [0, 9, 10, 14];

it('takes the codes of receipts, and says what to do about anything else', async () => {
  const scanBarcode = vi.fn();
  TestBed.configureTestingModule({
    providers: [{ provide: scannerPlugin, useValue: () => ({ scanBarcode }) }],
  });
  const scanner = TestBed.inject(CodeScannerService);

  for (const [ScanResult, format, code] of [
    ['A-12', qr, 'A-12'],
    ['4006381333931', ean13, '4006381333931'],
    ['012345678905', upcA, '0012345678905'],
    ['0012345678905', upcA, '0012345678905'],
  ]) {
    scanBarcode.mockResolvedValueOnce({ ScanResult, format });
    expect(await scanner.scan()).toBe(code);
  }

  // The camera reads this code, but EAN-8 isn't among the receipt formats, so the service's own
  // error ends in the general message.
  scanBarcode.mockResolvedValueOnce({ ScanResult: '96385074', format: ean8 });
  await expect(scanner.scan()).rejects.toThrow('Please try again');
  scanBarcode.mockRejectedValueOnce({ code: 'OS-PLUG-BARC-0007' });
  await expect(scanner.scan()).rejects.toThrow('Please allow the camera');
  // Closing the camera is no failure, hence null.
  scanBarcode.mockRejectedValueOnce({ code: 'OS-PLUG-BARC-0006' });
  expect(await scanner.scan()).toBeNull();
});
