import { Injectable, InjectionToken, inject } from '@angular/core';
import { ProviderError } from '@app/records/provider-error';
import type { CapacitorBarcodeScannerPlugin } from '@capacitor/barcode-scanner';
import { registerPlugin } from '@capacitor/core';
import { hasPlugin } from './has-plugin';

/** Registered by its name, since the plugin's module brings a scanner for browsers along. */
const plugin = registerPlugin<CapacitorBarcodeScannerPlugin>('CapacitorBarcodeScanner');

/** Provided as a function: plugins are proxies that have every method, so Angular would call `ngOnDestroy` on them. */
export const scannerPlugin = new InjectionToken('Scanner plugin', { factory: () => () => plugin });

/** The plugin's numbers. It looks for one format or for all. */
const anyFormat = 17;
const [qrCode, code128, ean13, upcA] = [0, 5, 9, 14];
/** Phones take some EAN-13 for UPC-A. */
const receiptFormats: number[] = [qrCode, code128, ean13, upcA];

const closed = 'OS-PLUG-BARC-0006';
const forbidden = 'OS-PLUG-BARC-0007';

/** Reads the codes of receipts with the phone's camera. */
@Injectable({ providedIn: 'root' })
export class CodeScannerService {
  private readonly plugin = inject(scannerPlugin)();
  readonly isMissing = !hasPlugin('CapacitorBarcodeScanner');

  /** Null if the guest closes the camera. */
  async scan(): Promise<string | null> {
    try {
      const { ScanResult: code, format } = await this.plugin.scanBarcode({
        hint: anyFormat,
        scanInstructions: 'Scan the code on your receipt',
        // Without these three, iOS doesn't scan.
        scanButton: false,
        cameraDirection: 1,
        scanOrientation: 3,
        cancelButtonAccessibilityLabel: 'Close',
        torchButtonOnAccessibilityLabel: 'Turn off the light',
        torchButtonOffAccessibilityLabel: 'Turn on the light',
      });
      if (!receiptFormats.includes(format)) throw new Error(`Format ${format}`);
      // They then leave out the zero with which it begins.
      return format === upcA ? code.padStart(13, '0') : code;
    } catch (failure) {
      const { code } = failure as { code?: string };
      if (code === closed) return null;
      throw new ProviderError(
        code === forbidden
          ? "Please allow the camera in your phone's settings, or type the code."
          : "We couldn't read a receipt's code. Please try again, or type it.",
        { cause: failure },
      );
    }
  }
}
