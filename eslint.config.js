import angular from 'angular-eslint';
import importX from 'eslint-plugin-import-x';
import tseslint from 'typescript-eslint';

const app = './src/app';
const rooms = ['platform', 'core', 'ui', 'shell'];
const areas = [
  'engagement',
  'theory/engine',
  'theory/player',
  'theory/results',
  'theory/series',
  'theory/courses',
  'theory/home',
  'account',
  'exams',
  'driving/lessons',
  'driving/booking',
  'funnel',
  'commerce',
  'dashboard',
];

/** Imports go down only; an area offers a thing to another from its folder `offered/`. */
const zones = [
  ...rooms.map((room, i) => ({
    target: `${app}/${room}`,
    from: app,
    except: rooms.slice(0, i + 1).map((below) => `./${below}`),
    message: `${room} uses only what lies below it`,
  })),
  ...areas.flatMap((area) =>
    areas
      .filter((other) => other !== area)
      .map((other) => ({
        target: `${app}/${area}`,
        from: `${app}/${other}`,
        except: ['./offered'],
        message: 'Another area is used through its folder offered/',
      })),
  ),
  ...areas.map((area) => ({
    target: `${app}/${area}`,
    from: [`${app}/*.ts`, `${app}/splash/**/*`],
    message: 'The top puts the areas together; they do not know it',
  })),
];

export default tseslint.config(
  { ignores: ['dist/', 'out-tsc/', '.angular/', 'public/', 'node_modules/', 'android/', 'ios/'] },
  {
    files: ['**/*.ts'],
    extends: [...tseslint.configs.recommended, ...angular.configs.tsRecommended],
    plugins: { 'import-x': importX },
    settings: { 'import-x/resolver': { node: { extensions: ['.ts', '.js'] } } },
    processor: angular.processInlineTemplates,
    rules: {
      'import-x/no-restricted-paths': ['error', { zones }],
      '@angular-eslint/component-selector': 'off',
      '@angular-eslint/directive-selector': 'off',
      '@angular-eslint/component-class-suffix': 'off',
      '@typescript-eslint/no-unused-vars': ['error', { argsIgnorePattern: '^_' }],
      'max-lines': ['error', { max: 400 }],
      'no-restricted-imports': [
        'error',
        {
          paths: [
            {
              name: '@ionic/angular',
              message: 'It brings all of Ionic to the first page: import the one file.',
            },
            {
              name: 'date-fns',
              importNames: ['format', 'parse'],
              message: 'It brings a second language to every start: see core/util/format-date.ts.',
            },
          ],
        },
      ],
    },
  },
  { files: ['backend/bank/**/*.ts', '**/*.spec.ts'], rules: { 'max-lines': 'off' } },
  {
    files: ['backend/**/*.ts', 'tools/bench/main.ts', '**/*.spec.ts'],
    rules: { 'no-restricted-imports': 'off' },
  },
  {
    files: ['**/*.html'],
    extends: [...angular.configs.templateRecommended, ...angular.configs.templateAccessibility],
  },
);
