/*
 * Describes the shape of a brand's CMS, with the names of collections as keys. `Collections`
 * extends `VendorConfigurations`, so a complete value also needs the eight vendor lists, which
 * `noVendorConfigurations` supplies empty. Files such as `solmasa/look.ts` fill in a part and
 * check it with `satisfies Partial<Collections>`, while the helpers in `content.ts` make rows from
 * restaurants and menus.
 */
import type { Banner } from '@app/records/cms/banner';
import type { Branding } from '@app/records/cms/branding';
import type { BrochureContent } from '@app/records/cms/brochure-content';
import type { BrochurePage } from '@app/records/cms/brochure-page';
import type { ContactForm } from '@app/records/cms/contact-form';
import type { ContentCategory } from '@app/records/cms/content-category';
import type { ContentIngredient } from '@app/records/cms/content-ingredient';
import type { ContentLocation } from '@app/records/cms/content-location';
import type { ContentModifierGroup } from '@app/records/cms/content-modifier-group';
import type { ContentProduct } from '@app/records/cms/content-product';
import type { CustomIcons } from '@app/records/cms/custom-icons';
import type { CustomPage } from '@app/records/cms/custom-page';
import type { DatacapConfiguration } from '@app/records/cms/datacap-configuration';
import type { Feature } from '@app/records/cms/feature';
import type { ItwercsConfiguration } from '@app/records/cms/itwercs-configuration';
import type { KioskConfig } from '@app/records/cms/kiosk-config';
import type { KioskContent } from '@app/records/cms/kiosk-content';
import type { MainSettings } from '@app/records/cms/main-settings';
import type { MobileAppSettings } from '@app/records/cms/mobile-app-settings';
import type { NavbarSettings } from '@app/records/cms/navbar-settings';
import type { NovaDineConfiguration } from '@app/records/cms/novadine-configuration';
import type { OloConfiguration } from '@app/records/cms/olo-configuration';
import type { OnboardingSlide } from '@app/records/cms/onboarding-slide';
import type { PaytronixConfiguration } from '@app/records/cms/paytronix-configuration';
import type { PersonicaConfiguration } from '@app/records/cms/personica-configuration';
import type { PromotionalContent } from '@app/records/cms/promotional-content';
import type { PunchhConfiguration } from '@app/records/cms/punchh-configuration';
import type { PwaSettings } from '@app/records/cms/pwa-settings';
import type { RecaptchaConfiguration } from '@app/records/cms/recaptcha-configuration';
import type { SpendgoConfiguration } from '@app/records/cms/spendgo-configuration';
import type { TextFields } from '@app/records/cms/text-fields';
import type { ThemeColors } from '@app/records/cms/theme-colors';
import type { VendorSetup } from '@app/records/cms/vendor-setup';

/** The collections in a brand's CMS. Each holds one record or a list of rows. */
export interface Collections extends VendorConfigurations {
  vendor_setup: VendorSetup;
  /**
   * Has the same type as `vendor_setup`, so a change to `VendorSetup` affects both.
   */
  tableside_vendor_setup: VendorSetup;
  main_settings: MainSettings;
  recaptcha_configuration: RecaptchaConfiguration;

  branding: Branding;
  /**
   * A list even for a single theme. The Radar and TastyIgniter variants of Brinworth read row 0
   * only, so the main theme has to come first.
   */
  theme_colors: ThemeColors[];
  navbar_settings: NavbarSettings;
  custom_icons: CustomIcons;
  pwa_settings: PwaSettings;
  mobile_app_settings: MobileAppSettings;
  /**
   * Solmasa makes the HTML of its slides with `slideText`, which gives the text a background of
   * its own.
   */
  onboarding: OnboardingSlide[];
  kiosk_content: KioskContent;
  customer_kiosk_configuration: KioskConfig[];

  text_fields: TextFields;
  contact_form: ContactForm[];
  custom_pages: CustomPage[];
  /**
   * Can be empty together with `brochure`, as for Solmasa, whose home page is in `custom_pages`.
   */
  brochure_content: BrochureContent[];
  brochure: BrochurePage[];
  features: Feature[];
  banners: Banner[];
  promotional_content: PromotionalContent;

  /**
   * `contentLocations` writes numbers as strings here: a restaurant with id 12 gets the `menu_id`
   * '12'.
   */
  locations: ContentLocation[];
  categories: ContentCategory[];
  /**
   * `contentProducts` puts a row with a null name before the real ones, so code that reads this
   * list must cope with that.
   */
  products: ContentProduct[];
  modifier_groups: ContentModifierGroup[];
  /**
   * Rows carry an option's name and no id. An option such as 'No Onions' gets `invert_choice:
   * true`.
   */
  ingredients: ContentIngredient[];
}

/** Each has one row, or none if the brand doesn't use the vendor. */
export interface VendorConfigurations {
  olo_configuration: OloConfiguration[];
  punchh_configuration: PunchhConfiguration[];
  paytronix_configuration: PaytronixConfiguration[];
  /**
   * Four keys end in `_config` and the other four in `_configuration`, so copy a key exactly and
   * don't derive it from the vendor's name.
   */
  personica_config: PersonicaConfiguration[];
  spendgo_configuration: SpendgoConfiguration[];
  itwercs_config: ItwercsConfiguration[];
  novadine_config: NovaDineConfiguration[];
  datacap_config: DatacapConfiguration[];
}
