/*
 * Sets the lint rules for the scripts, the app's code and its templates. Besides the shared
 * presets it holds the project's own bans: browser storage outside its folder, vendors' names in
 * code that should ask what a vendor can do, errors thrown as plain text, and public fields of
 * views that can change unnoticed. The entries build on each other from general to special, so
 * their order matters.
 */
import angular from 'angular-eslint';
import { tsImport } from 'tsx/esm/api';
import tseslint from 'typescript-eslint';

/**
 * Node can't load this TypeScript file by itself here, so `tsx` does. The keys become the pattern
 * for vendors' names below, and a key that is added there is banned without a change here.
 */
const { ProviderKeys } = await tsImport('./src/app/records/providers/provider-keys.ts', import.meta.url);

/**
 * Used twice below: for the bare global and for the same name as a property of `window`. Banning
 * only one would leave the other way open.
 */
const storages = ['localStorage', 'sessionStorage'].map((name) => ({
  name,
  message: 'Name what the browser remembers in `core/storage/remembered.ts`.',
}));

/**
 * Finds `throwError(() => 'Too late')`, where the text is itself what the function returns.
 * `throwError(() => new Error('Too late'))` passes, because there the text lies one level deeper.
 */
const fail = {
  selector:
    "CallExpression[callee.name='throwError'] > ArrowFunctionExpression > :matches(Literal, TemplateLiteral)",
  message: 'Fail with an `Error`.',
};

/**
 * In a component or directive, `count = 0` is reported, while `readonly count = signal(0)` and
 * `private count = 0` pass. Fields of other classes aren't looked at.
 */
const changingField = {
  selector:
    'ClassDeclaration:has(> Decorator[expression.callee.name=/^(Component|Directive)$/]) > ClassBody > PropertyDefinition[readonly=false][accessibility!="private"]',
  message:
    'Views show only changes of signals. Make this a `readonly` signal, or `private` if no template shows it.',
};

/**
 * Where several entries match a file, the later one replaces a rule's options and doesn't add to
 * them. That is why the entry that bans vendors' names lists `fail` and `changingField` again:
 * without them, both would stop working in those folders. For the same reason the entry for
 * `core/storage` has to come after the one that bans the storages. The rules that need types are
 * only in the entry that names a TypeScript project, which leaves out the tests.
 */
export default tseslint.config(
  { ignores: ['www/', '.angular/', 'android/', 'ios/'] },
  {
    files: ['**/*.ts'],
    extends: [...tseslint.configs.recommended, ...tseslint.configs.stylistic],
    rules: {
      '@typescript-eslint/no-unused-vars': ['error', { argsIgnorePattern: '^_', varsIgnorePattern: '^_' }],
      '@typescript-eslint/consistent-type-definitions': ['error', 'interface'],
      '@typescript-eslint/no-empty-function': 'off',
      'no-throw-literal': 'error',
      'prefer-promise-reject-errors': ['error', { allowEmptyReject: true }],
      'no-restricted-syntax': ['error', fail, changingField],
      'no-restricted-imports': [
        'error',
        {
          paths: [
            {
              name: '@ionic/angular',
              message:
                'Import the single file (`@ionic/angular/ion-button`): the barrel downloads every component.',
            },
            {
              name: '@ng-bootstrap/ng-bootstrap',
              message: 'Import the single part (`@ng-bootstrap/ng-bootstrap/modal`).',
            },
            {
              name: '@angular/common',
              importNames: ['TitleCasePipe'],
              message: 'Use our `capitalize`: this pipe adds 2 kB to the first download.',
            },
          ],
        },
      ],
    },
  },
  {
    files: ['src/**/*.ts'],
    extends: [...angular.configs.tsRecommended],
    processor: angular.processInlineTemplates,
    rules: {
      '@angular-eslint/component-selector': [
        'error',
        [
          { type: 'element', prefix: 'app', style: 'kebab-case' },
          { type: 'attribute', prefix: 'app', style: 'camelCase' },
        ],
      ],
      '@angular-eslint/directive-selector': [
        'error',
        { type: 'attribute', prefix: 'app', style: 'camelCase' },
      ],
      '@angular-eslint/prefer-signals': ['error', { preferReadonlySignalProperties: true }],
      '@angular-eslint/prefer-output-emitter-ref': 'error',
    },
  },
  {
    files: ['src/**/*.ts'],
    ignores: ['**/*.spec.ts', 'src/testing/**'],
    languageOptions: {
      parserOptions: { project: 'tsconfig.app.json', tsconfigRootDir: import.meta.dirname },
    },
    rules: {
      'no-restricted-globals': ['error', ...storages],
      'no-restricted-properties': [
        'error',
        ...storages.map(({ name, message }) => ({ object: 'window', property: name, message })),
      ],
      '@angular-eslint/no-uncalled-signals': 'error',
      // The message of a `ProviderError` is for the guest, that of any other `Error` for developers.
      '@typescript-eslint/only-throw-error': ['error', { allow: ['Failure', 'HttpErrorResponse'] }],
      // Null would stand as "null" in the text.
      '@typescript-eslint/restrict-plus-operands': ['error', { allowNullish: false }],
    },
  },
  {
    files: ['src/app/core/storage/*.ts'],
    rules: { 'no-restricted-globals': 'off', 'no-restricted-properties': 'off' },
  },
  {
    files: ['src/app/{shell,chrome,pages,store,core}/**/*.ts'],
    ignores: [
      '**/*.spec.ts',
      // They tell the vendors' answers apart, and the card readers that the kiosks' settings name.
      'src/app/core/messages/vendor-failure.ts',
      'src/app/core/providers/{card-terminal,pin-pad-device}.service.ts',
    ],
    rules: {
      'no-restricted-syntax': [
        'error',
        fail,
        changingField,
        {
          selector: `Literal[value=/^(${Object.values(ProviderKeys).join('|')})$/]`,
          message: 'Ask the vendor what it can do, or its `facts`, instead of its name.',
        },
      ],
    },
  },
  {
    files: ['src/**/*.html'],
    extends: [...angular.configs.templateRecommended, ...angular.configs.templateAccessibility],
  },
);
