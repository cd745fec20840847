/// <reference types="@capacitor/push-notifications" />
/// <reference types="@capacitor/splash-screen" />
import type { CapacitorConfig } from '@capacitor/cli';
import { phoneApp } from './src/environments/phone-app.ts';

/** The checks make their projects elsewhere, and leave an engineer's alone. */
const folder = process.env['PHONE_PROJECTS'] ?? '.';

const config: CapacitorConfig = {
  appId: phoneApp.id,
  appName: 'Quorna',
  webDir: 'dist/phone/browser',
  backgroundColor: '#ffffff',
  // The bridge's log shows every value that goes into the store, tokens too.
  loggingBehavior: 'none',
  android: { path: `${folder}/android` },
  ios: { path: `${folder}/ios` },
  plugins: {
    // The application takes it away sooner; should it not start, its own message must show.
    SplashScreen: {
      launchShowDuration: 5000,
      backgroundColor: '#e3f3ff',
      androidScaleType: 'CENTER_CROP',
    },
    // Safe areas reach the styles as `env(safe-area-inset-…)`, and the page shrinks for the keyboard.
    SystemBars: { insetsHandling: 'native', initialViewportFitValueHint: 'cover', style: 'LIGHT' },
    PushNotifications: { presentationOptions: ['badge', 'sound', 'banner', 'list'] },
    // The plugin keeps a folder of its own making out of iCloud's backup.
    CapacitorSQLite: {
      iosDatabaseLocation: 'Library/Database',
      iosIsEncryption: false,
      androidIsEncryption: false,
    },
  },
};

export default config;
