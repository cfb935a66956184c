/*
 * Derives the native shells' settings from the shared ones, passing the app's dependencies as
 * plugins and leaving out those that lack their configuration.
 */
import type { CapacitorConfig } from '@capacitor/cli';
import { existsSync, readFileSync } from 'node:fs';
import { nativeShellConfig, phoneProjects } from './src/native-shell.config';

const { dependencies } = JSON.parse(readFileSync('package.json', 'utf8'));
/**
 * Without a Facebook app ID, the login plugin drops out here and so out of Android's narrower
 * list, too.
 */
const plugins = Object.keys(dependencies).filter(
  (name) => phoneProjects.facebookAppID || name !== '@capacitor-community/facebook-login',
);
// On Android, registering for messages ends an app without these settings.
const hasMessages = existsSync('google-services.json') || existsSync('android/app/google-services.json');

export default {
  ...nativeShellConfig,
  includePlugins: plugins,
  android: {
    includePlugins: plugins.filter((name) => hasMessages || name !== '@capacitor/push-notifications'),
  },
} satisfies CapacitorConfig;
