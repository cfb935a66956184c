// The layers from top to bottom. Every import points down, also those of types and with `import()`.
const layers = [
  { name: 'shell', path: '^src/app/shell/' },
  { name: 'chrome', path: '^src/app/chrome/' },
  { name: 'pages', path: '^src/app/pages/' },
  { name: 'store', path: '^src/app/store/' },
  { name: 'integrations', path: '^src/app/integrations/' },
  { name: 'core', path: '^src/app/core/' },
  { name: 'actions', path: '^src/app/actions/' },
  { name: 'records', path: '^src/app/records/' },
];
/** The areas of pages/ that several screens use, from top to bottom. Each may only import those below it. */
const sharedAreas = [
  'cart',
  'tableside',
  'kiosk',
  'ordering',
  'group-order',
  'account',
  'loyalty',
  'purchase-wizard',
  'order-start',
  'location-card',
  'promotions',
  'builder-content',
];
/**
 * Matches whatever lies in integrations/, the loose files as well as the vendors' folders. A rule
 * that means the loose files alone has to take vendorFolders away again, as
 * integrations-from-outside does.
 */
const vendors = '^src/app/integrations/';
/**
 * The second slash makes the difference to the pattern above: integrations/olo/api.ts matches,
 * integrations/vendors.ts does not.
 */
const vendorFolders = '^src/app/integrations/[^/]+/';
/**
 * Two rules meet in this file. It may name the vendors' folders where other app code may not, but
 * it has to reach them with import(), since a static import would put a vendor's code into the
 * first download.
 */
const vendorTable = '^src/app/integrations/vendors\\.ts$';
/**
 * As a source, tests are exempt from most of the rules below, so a spec may import from any layer.
 * As a target, they are forbidden to the app, and they don't count as unused files.
 */
const tests = ['\\.spec\\.ts$', '^src/testing/'];
/**
 * Route tables are exempt from both kinds of rules about pages/, because they have to name the
 * screens that they open. The rules between layers still hold for them.
 */
const routes = '\\.routes\\.ts$';

/** Complete, although nothing uses them so far: see "What nothing calls yet" in docs/architecture.md. */
const awaitingUse = [
  '^src/app/core/navigation/expand-state\\.service\\.ts$',
  '^src/app/core/pipes/(color-filter\\.pipe|reward\\.pipes)\\.ts$',
  '^src/app/core/platform/(device-detection|hook)\\.service\\.ts$',
  '^src/app/core/theme/color-filter\\.ts$',
  '^src/app/core/ui/(datepicker|show-for-role)\\.component\\.ts$',
  '^src/app/core/utility/address\\.service\\.ts$',
  '^src/app/pages/account/saved-cards/classic-card\\.component\\.ts$',
  '^src/app/pages/kiosk/menu/',
  '^src/app/pages/order-start/order-type-picker\\.component\\.ts$',
  '^src/app/pages/ordering/customize/rules/option\\.pipes\\.ts$',
];

/**
 * The first layer has nothing above it and gets no rule. Because slice(1) drops it, index is one
 * less than the layer's place in the list, and slice(0, index + 1) gives exactly the layers above.
 * For pages, index is 1, so shell and chrome are forbidden.
 */
const upwards = layers.slice(1).map(({ name, path }, index) => ({
  name: `${name}-imports-upwards`,
  comment: 'Move what is needed down.',
  severity: 'error',
  from: { path, pathNot: tests },
  to: { path: layers.slice(0, index + 1).map((above) => above.path) },
}));

/**
 * Here the target is all of pages/ except the area itself and those after it, so a shared area
 * can't import a single screen either. For loyalty, index is 6: it may import loyalty,
 * purchase-wizard and what follows, but not account. A new area has to be entered at its right
 * place in sharedAreas, or it counts as a screen that others may not import.
 */
const pagesUpwards = sharedAreas.map((area, index) => ({
  name: `${area}-imports-upwards`,
  comment: 'Move what is needed down, into an area of pages/ that stands below both.',
  severity: 'error',
  from: { path: `^src/app/pages/${area}/`, pathNot: [routes, ...tests] },
  to: { path: '^src/app/pages/', pathNot: `^src/app/pages/(${sharedAreas.slice(index).join('|')})/` },
}));

/** @type {import('dependency-cruiser').IConfiguration} */
module.exports = {
  forbidden: [
    ...upwards,
    ...pagesUpwards,
    {
      name: 'screen-imports-another',
      comment: 'Move what both need into an area that screens share. Only route tables name other screens.',
      severity: 'error',
      from: { path: '^src/app/pages/([^/]+)/', pathNot: [routes, ...tests] },
      to: { path: '^src/app/pages/', pathNot: `^src/app/pages/($1|${sharedAreas.join('|')})/` },
    },
    {
      name: 'vendor-imports-another',
      comment:
        'Ask core/providers/ for the other vendor. A folder with two names, as punchh-olo, is built on these two, and tastyigniter on Olo, where its members have their accounts.',
      severity: 'error',
      from: { path: '^src/app/integrations/(?!tastyigniter/)([^/-]+)/' },
      to: { path: vendorFolders, pathNot: '^src/app/integrations/$1/' },
    },
    {
      name: 'vendor-in-the-first-download',
      comment: 'Load an integration with import(), so that only its own brands download it.',
      severity: 'error',
      from: { path: vendorTable },
      to: { path: vendors, dependencyTypesNot: ['dynamic-import'] },
    },
    {
      name: 'vendor-outside-the-table',
      comment: 'Only the table of vendors names the folder of one. Ask a selector of core/providers/ for it.',
      severity: 'error',
      from: { path: '^src/', pathNot: [vendorFolders, vendorTable, ...tests] },
      to: { path: vendorFolders },
    },
    {
      name: 'integrations-from-outside',
      comment: "Inject VendorTable. Only the app's configuration names the table that it answers for.",
      severity: 'error',
      from: { path: '^src/', pathNot: [vendors, '^src/app/shell/app\\.config\\.ts$', ...tests] },
      to: { path: vendors, pathNot: vendorFolders },
    },
    {
      name: 'circle',
      comment: 'With import(), too. Move what both need into a file of its own.',
      severity: 'error',
      from: {},
      to: { circular: true },
    },
    {
      name: 'nobody-uses-it',
      comment: 'Delete the file. Only tests still import it, if anything does.',
      severity: 'error',
      from: { path: '^src/main\\.ts$' },
      // The production build puts its own settings in the place of the others.
      to: {
        path: '^src/',
        pathNot: ['^src/environments/environment\\.production\\.ts$', ...awaitingUse, ...tests],
        reachable: false,
      },
    },
    {
      name: 'app-imports-its-surroundings',
      comment: 'The app knows neither the sample backend nor the tests.',
      severity: 'error',
      from: { path: '^src/', pathNot: tests },
      to: { path: ['^sample-backend/', '^e2e/', ...tests] },
    },
  ],
  options: {
    tsConfig: { fileName: 'tsconfig.json' },
    tsPreCompilationDeps: true,
    exclude: { path: 'node_modules' },
  },
};
