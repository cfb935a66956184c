import type { CapacitorConfig } from '@capacitor/cli';
import { nativeShellConfig } from './src/native-shell.config';

export default nativeShellConfig satisfies CapacitorConfig;
