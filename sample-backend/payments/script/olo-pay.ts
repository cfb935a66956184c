import { DigitalWallets } from './digital-wallets';
import { SingleLineCard } from './single-line-card';
import { openWalletSheet } from './wallet-sheet';

Object.assign(window, {
  OloPay: { SingleLineCard, DigitalWallets },
  // Used when the phone app runs in the browser. Its wallet looks the same.
  openWalletSheet,
});
