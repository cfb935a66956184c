/** What differs from one brand's phone app to the next. */
const brand = {
  word: 'brinworth',
  name: 'Brinworth',
  /** Host name of the brand's web site. */
  hostname: 'order.brinworth.example',
};

const liveUpdateService = 'https://updates.orvanta.example';

/** Settings of the phone apps' shell, in the shape the Capacitor tools read. */
export const nativeShellConfig = {
  appId: `com.orvanta.${brand.word}`,
  appName: brand.name,
  webDir: 'www',
  overrideUserAgent: `orvanta/v1/${brand.word}`,
  server: {
    hostname: brand.hostname,
    iosScheme: 'https',
    androidScheme: 'https',
  },
  ios: { scrollEnabled: true },
  plugins: {
    // The app itself asks for updates, downloads them and switches over.
    CapacitorUpdater: {
      autoUpdate: false,
      updateUrl: `${liveUpdateService}/updates`,
      statsUrl: `${liveUpdateService}/stats`,
    },
    Keyboard: { resize: 'body' },
    OloPay: {
      productionEnvironment: false,
      googlePayProductionEnvironment: false,
      googlePayMerchantName: 'Talvik',
      applePayMerchantId: 'merchant.com.orvanta.test',
      applePayCompanyLabel: 'Talvik',
    },
    PushNotifications: { presentationOptions: ['sound', 'alert'] },
    // The live-update screen hides the splash; the time limit is for when that screen never starts.
    SplashScreen: {
      launchShowDuration: 30_000,
      launchAutoHide: true,
      launchFadeInDuration: 0,
      backgroundColor: '#212121',
      androidSplashResourceName: 'splash_screen',
      androidScaleType: 'CENTER',
      layoutName: 'splash',
      showSpinner: false,
      androidSpinnerStyle: 'small',
      iosSpinnerStyle: 'large',
      spinnerColor: '#999999',
      splashFullScreen: false,
      splashImmersive: false,
      useDialog: false,
    },
  },
};
