import { DigitalWallets } from './digital-wallets';
import { SingleLineCard } from './single-line-card';
import { openWalletSheet } from './wallet-sheet';

Object.assign(window, {
  OloPay: { SingleLineCard, DigitalWallets },
  // For the phone app in the browser, whose wallet looks the same.
  openWalletSheet,
});
