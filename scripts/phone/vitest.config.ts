/*
 * Gives the phone projects' tests a DOM for reading XML, and ten minutes each, as they run the
 * real generator.
 */
import { defineConfig } from 'vitest/config';

export default defineConfig({ test: { environment: 'jsdom', testTimeout: 600_000 } });
