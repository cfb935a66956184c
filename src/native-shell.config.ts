import { version } from '../package.json';

/** The settings that differ between the brands' phone apps. */
const brand = {
  word: 'brinworth',
  name: 'Brinworth',
  /** The host name of the brand's web site. */
  hostname: 'order.brinworth.example',
};

const liveUpdateService = 'https://updates.orvanta.example';

/**
 * With the public key of whoever signs the updates, phones install no others. It has 2048 bits and begins with
 * "-----BEGIN RSA PUBLIC KEY-----"; with any other text the apps end at their start.
 */
const liveUpdateKey = '';

/** The settings of the phone apps, in the format that the Capacitor tools read. */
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
    // The app itself looks for updates, downloads and installs them.
    CapacitorUpdater: {
      autoUpdate: false,
      // Otherwise the service would hear that of the phone app, which lacks an "-rc.1" and can be raised by hand.
      version,
      updateUrl: `${liveUpdateService}/updates`,
      statsUrl: `${liveUpdateService}/stats`,
      publicKey: liveUpdateKey,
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
    // The update screen hides the splash screen. The time limit is for the case that it never starts.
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
    // The app reaches below the system's bars, and learns from the browser how much they cover.
    SystemBars: { insetsHandling: 'native', initialViewportFitValueHint: 'cover' } as const,
    LocalNotifications: { smallIcon: 'ic_notification' },
  },
};

/** What `npm run phone` puts into the projects of the phone apps besides. */
export const phoneProjects = {
  /** The brand's mark, for the icon and the splash screen: an SVG or a large PNG without a background. */
  mark: 'src/native-shell.svg',
  /** iOS shows these sentences when it asks the guest for permission. */
  whyLocation: 'Your location shows the restaurants near you, and lets yours know when you arrive.',
  whyFaceID: 'Face ID signs you in without your password.',
  whyCamera: 'The camera reads the code on your receipt, so that you earn its points.',
  /** The brand's app at Facebook. Without one there is no signing in with Facebook. */
  facebookAppID: '',
};
