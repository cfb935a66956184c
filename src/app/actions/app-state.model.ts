import { Banner } from '@app/integrations/records/cms/banner';
import { Branding } from '@app/integrations/records/cms/branding';
import { ContactForm } from '@app/integrations/records/cms/contact-form';
import { CustomIcons } from '@app/integrations/records/cms/custom-icons';
import { CustomPage } from '@app/integrations/records/cms/custom-page';
import { Feature } from '@app/integrations/records/cms/feature';
import { KioskConfig } from '@app/integrations/records/cms/kiosk-config';
import { KioskContent } from '@app/integrations/records/cms/kiosk-content';
import { MainSettings } from '@app/integrations/records/cms/main-settings';
import { MobileAppSettings } from '@app/integrations/records/cms/mobile-app-settings';
import { NavbarSettings } from '@app/integrations/records/cms/navbar-settings';
import { OnboardingSlide } from '@app/integrations/records/cms/onboarding-slide';
import { PromotionalContent } from '@app/integrations/records/cms/promotional-content';
import { PwaSettings } from '@app/integrations/records/cms/pwa-settings';
import { RecaptchaConfiguration } from '@app/integrations/records/cms/recaptcha-configuration';
import { TextFields } from '@app/integrations/records/cms/text-fields';
import { ThemeColors } from '@app/integrations/records/cms/theme-colors';
import { VendorSetup } from '@app/integrations/records/cms/vendor-setup';
import { MenuView } from '@app/integrations/records/menu-view';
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
