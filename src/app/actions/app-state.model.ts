import { Banner } from '@app/records/cms/banner';
import { Branding } from '@app/records/cms/branding';
import { ContactForm } from '@app/records/cms/contact-form';
import { CustomIcons } from '@app/records/cms/custom-icons';
import { CustomPage } from '@app/records/cms/custom-page';
import { Feature } from '@app/records/cms/feature';
import { KioskConfig } from '@app/records/cms/kiosk-config';
import { KioskContent } from '@app/records/cms/kiosk-content';
import { MainSettings } from '@app/records/cms/main-settings';
import { MobileAppSettings } from '@app/records/cms/mobile-app-settings';
import { NavbarSettings } from '@app/records/cms/navbar-settings';
import { OnboardingSlide } from '@app/records/cms/onboarding-slide';
import { PromotionalContent } from '@app/records/cms/promotional-content';
import { PwaSettings } from '@app/records/cms/pwa-settings';
import { RecaptchaConfiguration } from '@app/records/cms/recaptcha-configuration';
import { TextFields } from '@app/records/cms/text-fields';
import { ThemeColors } from '@app/records/cms/theme-colors';
import { VendorSetup } from '@app/records/cms/vendor-setup';
import { MenuView } from '@app/records/menu-view';
import { StateContext } from '@ngxs/store';

export interface AppStateModel {
  /** The brand's records couldn't be read. They are read again when the network returns or the guest asks for it. */
  configurationFailed: boolean;
  /** Null until the brand's vendors are known. Everything that needs a vendor waits for it. */
  vendorSetup: VendorSetup | null;
  mainSettings: MainSettings | null;
  branding: Branding | null;
  /** The first entry is the theme. */
  theme: ThemeColors[] | null;
  textField: TextFields | null;
  navbarSettings: NavbarSettings | null;
  customPages: CustomPage[] | null;
  contactForm: ContactForm[] | null;
  promotionalContent: PromotionalContent | null;
  banners: Banner[] | null;
  /** Read in kiosk mode only. */
  kioskContent: KioskContent | null;
  mobileAppSettings: MobileAppSettings | null;
  onboardingSlides: OnboardingSlide[] | null;
  customIcons: CustomIcons | null;
  splashScreen: PwaSettings | null;
  features: Feature[] | null;
  recaptchaConfiguration: RecaptchaConfiguration | null;
  /** This device's row of the brand's kiosks. */
  kioskConfig: KioskConfig | null;

  title: string | null;
  /** Where the header's back button leads. */
  backRoute: string;
  showFooter: boolean;
  /** False once the guest closed the bar. */
  announcementBar: boolean | null;
  menuView: MenuView | null;
  /** Shows that the whole app is busy. */
  loading: boolean;
  googleMapsLoaded: boolean;
  /** False where the vendor's own site, wrapped by the phone app, takes the orders. */
  canRedeem: boolean;
}

export const appDefaults: AppStateModel = {
  configurationFailed: false,
  vendorSetup: null,
  mainSettings: null,
  branding: null,
  theme: null,
  textField: null,
  navbarSettings: null,
  customPages: null,
  contactForm: null,
  promotionalContent: null,
  banners: null,
  kioskContent: null,
  mobileAppSettings: null,
  onboardingSlides: null,
  customIcons: null,
  splashScreen: null,
  features: null,
  recaptchaConfiguration: null,
  kioskConfig: null,

  title: null,
  backRoute: '',
  showFooter: true,
  announcementBar: null,
  menuView: null,
  loading: false,
  googleMapsLoaded: false,
  canRedeem: true,
};

export type AppContext = StateContext<AppStateModel>;
