/*
 * Builds the registry through which the rest of the app can reach a vendor's provider without
 * importing its class. Each row passes `vendor()` a function that calls `import()`, so evaluating
 * this module creates the rows and one `VendorTable` but starts none of those downloads. The facts
 * beside a loader are plain values or functions, which can be read while the provider's code is
 * still absent. Values from `environment` are read once, as the table is built. The mapped type of
 * `table` demands a row for every `ProviderKey` but 'mock', so a new key doesn't compile until it
 * has one.
 */
import { environment } from '@environments/environment';
import { map } from 'rxjs';
import { Provider, ProviderKey } from '@app/records/providers/provider-keys';
import { Vendor, vendor } from '@app/core/providers/vendor';
import { VendorTable } from '@app/core/providers/vendor-table';

/**
 * Spread into the rows of the vendors that take orders, so a domain added here is claimed by all
 * of them at once. `as const` keeps the three names as literal types; a plain array would widen
 * them to `string`.
 */
const ordering = ['order_provider', 'menu_provider', 'location_provider'] as const;

/**
 * The table of vendors: each one's key, the domains that it can be chosen for, its code, which only guests of
 * its brands download, and the facts that are known before that.
 */
const table: { [K in Exclude<ProviderKey, 'mock'>]: Vendor<Provider<K>> } = {
  olo: vendor(
    'olo',
    [...ordering, 'order_history_provider', 'user_provider'],
    () => import('./olo/olo-provider.service').then((m) => m.OloProviderService),
    {
      tracksCouriers: true,
      deliveryInstructionsLength: 128,
      quietRequests: /\/vendor\/olo\/(baskets|grouporders|restaurants|users)\//,
    },
  ),
  'punchh-olo': vendor(
    'punchh-olo',
    [...ordering, 'order_history_provider', 'user_provider', 'loyalty_provider'],
    () => import('./punchh-olo/punchh-olo-provider.service').then((m) => m.PunchhOloProviderService),
    {
      tracksCouriers: true,
      deliveryInstructionsLength: 128,
      redeemsAtRegister: true,
      banksDollars: true,
      updatesBirthday: true,
      updatesBrandFields: true,
      // A function, so `member-codes` is requested at the first call and not while the table is
      // built. Other rows import the same module and pick another export; once it is loaded, later
      // calls reuse it.
      memberCode: () => import('./member-codes').then((m) => m.ofPunchh),
    },
  ),
  novadine: vendor(
    'novadine',
    [...ordering, 'order_history_provider', 'user_provider', 'loyalty_provider'],
    () => import('./novadine/novadine-provider.service').then((m) => m.NovadineProviderService),
    {
      lacksDeliveryInstructions: true,
      needsCodeOfSavedCards: true,
      takesOnlySavedGiftCards: true,
      sendsNoTexts: true,
      updatesBirthday: true,
      quietRequests: /\/vendor\/novadine\/(orders|stores)/,
    },
  ),
  itwercs: vendor(
    'itwercs',
    [...ordering, 'order_history_provider', 'user_provider'],
    () => import('./itwercs/itwercs-provider.service').then((m) => m.ItwercsProviderService),
    {
      lacksDeliveryInstructions: true,
      needsOnlyNameAtTables: true,
      pricesForBasket: true,
      quietRequests: /\/vendor\/itwercs\/(talvik|order\/calculate)/,
    },
  ),
  tastyigniter: vendor('tastyigniter', [...ordering, 'user_provider'], () =>
    import('./tastyigniter/tastyigniter-provider.service').then((m) => m.TastyIgniterProviderService),
  ),
  paytronix: vendor(
    'paytronix',
    ['user_provider', 'loyalty_provider', 'messaging_provider', 'gift_card_purchase_provider'],
    () => import('./paytronix/paytronix-provider.service').then((m) => m.PaytronixProviderService),
    {
      connectsAccounts: true,
      updatesBirthday: true,
      updatesBrandFields: true,
      // Takes `cms` as an argument because the table is built at module load, where `inject()` has
      // no context. Missing settings or an unset flag give false: for null,
      // `settings?.enable_checkin_in_store` is undefined, and `!!` turns that into false.
      offersCheckIn: (cms) =>
        cms.getPaytronixSettings().pipe(map((settings) => !!settings?.enable_checkin_in_store)),
      // Separate from the import of the provider above, so asking for the member code doesn't
      // itself call that loader.
      memberCode: () => import('./member-codes').then((m) => m.ofPaytronix),
      quietRequests: /\/vendor\/paytronix\/(sale\/saleConfigForAccount|guest\/accountInformationById)\.json/,
    },
  ),
  punchh: vendor(
    'punchh',
    ['user_provider'],
    () => import('./punchh/punchh-provider.service').then((m) => m.PunchhProviderService),
    { quietRequests: /\/vendor\/punchh\/(message_readerships|users\/balance)/ },
  ),
  personica: vendor(
    'personica',
    ['user_provider', 'loyalty_provider'],
    () => import('./personica/personica-provider.service').then((m) => m.PersonicaProviderService),
    {
      redeemsAtRegister: true,
      // The promise yields the export itself, not a result of calling it. If the download fails,
      // the promise rejects, and the caller has to deal with that.
      memberCode: () => import('./member-codes').then((m) => m.ofPersonica),
      deletesByMail: { support: 'Personica', address: environment.personicaSupport },
    },
  ),
  spendgo: vendor(
    'spendgo',
    ['user_provider', 'loyalty_provider'],
    () => import('./spendgo/spendgo-provider.service').then((m) => m.SpendgoProviderService),
    {
      accountsOf: { name: 'Spendgo', site: environment.spendgoSite },
      fixesPhoneNumber: true,
      // The literal path lets TypeScript check `ofSpendgo` against the module's exports, so
      // renaming it there without changing this row fails to compile.
      memberCode: () => import('./member-codes').then((m) => m.ofSpendgo),
      deletesByMail: { support: 'Spendgo', address: environment.spendgoSupport, asksForBrowser: true },
    },
  ),
  onesignal: vendor('onesignal', ['messaging_provider'], () =>
    import('./onesignal/onesignal-messaging.service').then((m) => m.OneSignalMessagingService),
  ),
  flybuy: vendor('flybuy', ['customer_tracking_provider'], () =>
    import('./flybuy/flybuy.service').then((m) => m.FlybuyService),
  ),
  radar: vendor(
    'radar',
    ['customer_tracking_provider'],
    () => import('./radar/radar.service').then((m) => m.RadarService),
    { followsGuests: true },
  ),
  'olo-pay': vendor('olo-pay', ['payment_processing_provider'], () =>
    import('./olo-pay/olo-pay-payment.service').then((m) => m.OloPayPaymentService),
  ),
  datacap: vendor('datacap', ['payment_processing_provider'], () =>
    import('./datacap/datacap-payment.service').then((m) => m.DatacapPaymentService),
  ),
  stripe: vendor(
    'stripe',
    ['pin_pad_provider'],
    () => import('./stripe/stripe-terminal.service').then((m) => m.StripeTerminalService),
    { quietRequests: /^https:\/\/api\.stripe\.com\// },
  ),
  trancloud: vendor('trancloud', ['pin_pad_provider'], () =>
    import('./trancloud/trancloud.service').then((m) => m.TranCloudService),
  ),
};

/**
 * Passes on the rows without their property names, so a vendor is known from here on by the key
 * given to `vendor()`, which has to match the property. `Object.values` keeps the order of the
 * rows, from `olo` to `trancloud`.
 */
export const vendors = new VendorTable(Object.values(table));
