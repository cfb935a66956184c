// The layers, top to bottom. A static import points down; `import()` may point anywhere.
const layers = [
  { name: 'shell', path: '^src/app/shell/' },
  { name: 'chrome', path: '^src/app/chrome/' },
  { name: 'pages', path: '^src/app/pages/' },
  { name: 'store', path: '^src/app/store/(?!catalogue/)' },
  { name: 'core', path: '^src/app/core/' },
  { name: 'catalogue', path: '^src/app/store/catalogue/' },
  { name: 'records', path: '^src/app/integrations/records/' },
];

const upwards = layers.slice(1).map(({ name, path }, index) => ({
  name: `${name}-imports-upwards`,
  comment: `Move what is needed down, or load it with import().`,
  severity: 'error',
  from: { path },
  to: {
    path: layers.slice(0, index + 1).map((above) => above.path),
    dependencyTypesNot: ['dynamic-import'],
  },
}));

const vendors = '^src/app/integrations/(?!records/)';

/** @type {import('dependency-cruiser').IConfiguration} */
module.exports = {
  forbidden: [
    ...upwards,
    {
      name: 'vendor-in-the-first-download',
      comment: 'Only the provider registry and the route table name an integration, by import().',
      severity: 'error',
      from: { path: '^src/app/', pathNot: [vendors, '\\.spec\\.ts$'] },
      to: { path: vendors, dependencyTypesNot: ['dynamic-import'] },
    },
    {
      name: 'integration-imports-upwards',
      comment: 'Integrations use core, the catalogue, the records and the vendor they are built on.',
      severity: 'error',
      from: { path: vendors, pathNot: '\\.spec\\.ts$' },
      to: { path: layers.slice(0, 4).map((layer) => layer.path), dependencyTypesNot: ['dynamic-import'] },
    },
    {
      name: 'circle',
      severity: 'error',
      from: {},
      to: { circular: true, viaOnly: { dependencyTypesNot: ['dynamic-import'] } },
    },
    {
      name: 'app-imports-its-surroundings',
      comment: 'The app knows neither the sample backend nor the tests.',
      severity: 'error',
      from: { path: '^src/', pathNot: ['\\.spec\\.ts$', '^src/testing/'] },
      to: { path: ['^sample-backend/', '^e2e/', '^src/testing/'] },
    },
  ],
  options: {
    tsConfig: { fileName: 'tsconfig.json' },
    tsPreCompilationDeps: true,
    doNotFollow: { path: 'node_modules' },
    exclude: { path: '^node_modules' },
    enhancedResolveOptions: {
      exportsFields: ['exports'],
      conditionNames: ['import', 'require', 'node', 'default'],
    },
  },
};
