// The layers, top to bottom. Every import points down: of types, and with `import()`, too.
const layers = [
  { name: 'shell', path: '^src/app/shell/' },
  { name: 'chrome', path: '^src/app/chrome/' },
  { name: 'pages', path: '^src/app/pages/' },
  { name: 'store', path: '^src/app/store/' },
  { name: 'core', path: '^src/app/core/' },
  { name: 'actions', path: '^src/app/actions/' },
  { name: 'records', path: '^src/app/integrations/records/' },
];
const vendors = '^src/app/integrations/(?!records/)';
const tests = ['\\.spec\\.ts$', '^src/testing/'];

const staticImport = { dependencyTypesNot: ['dynamic-import'] };

const upwards = layers.slice(1).map(({ name, path }, index) => ({
  name: `${name}-imports-upwards`,
  comment: 'Move what is needed down.',
  severity: 'error',
  from: { path, pathNot: tests },
  to: { path: layers.slice(0, index + 1).map((above) => above.path) },
}));

/** @type {import('dependency-cruiser').IConfiguration} */
module.exports = {
  forbidden: [
    ...upwards,
    {
      name: 'integration-imports-upwards',
      comment: 'Integrations use core, the actions, the records and the vendor they are built on.',
      severity: 'error',
      from: { path: vendors, pathNot: tests },
      to: { path: layers.slice(0, 4).map((layer) => layer.path) },
    },
    {
      name: 'vendor-imports-another',
      comment:
        'Ask core/providers/ for the other vendor. A folder with two names, as punchh-olo, is built on these two.',
      severity: 'error',
      from: { path: '^src/app/integrations/(?!records/)([^/-]+)/' },
      to: { path: '^src/app/integrations/(?!records/)[^/]+/', pathNot: '^src/app/integrations/$1/' },
    },
    {
      name: 'vendor-in-the-first-download',
      comment: 'Load an integration with import(), so that only its own brands download it.',
      severity: 'error',
      from: { path: '^src/', pathNot: [vendors, ...tests] },
      to: { path: vendors, ...staticImport },
    },
    {
      name: 'vendor-outside-the-table',
      comment:
        'Only the table of vendors and the route tables name an integration; ask a selector for the rest.',
      severity: 'error',
      from: { path: '^src/', pathNot: [vendors, '^src/app/core/providers/', '\\.routes\\.ts$', ...tests] },
      to: { path: vendors, dependencyTypes: ['dynamic-import'] },
    },
    {
      name: 'circle',
      severity: 'error',
      from: {},
      to: { circular: true, viaOnly: staticImport },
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
