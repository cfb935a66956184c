/** Installs a browser for the journeys if the machine has none. */
import { execSync } from 'node:child_process';
import { findChromium, installChromium } from './chromium';

if (!findChromium()) execSync(installChromium, { stdio: 'inherit' });
