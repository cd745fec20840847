/*
 * Builds the lint configuration, whose main part decides which folder may import from which. Two
 * ordered lists, the layers and the areas, are expanded into zones for the rule
 * `import-x/no-restricted-paths`. The order of the names is itself the rule, so moving one changes
 * what it may import. General rules come first and exceptions for certain files after them, since
 * a later entry overrides an earlier one.
 */
import angular from 'angular-eslint';
import importX from 'eslint-plugin-import-x';
import tseslint from 'typescript-eslint';

const app = './src/app';
/**
 * Listed from the bottom up. A layer may import from itself and those before it: `core`, at index
 * 1, gets `./platform` and `./core` as exceptions, and the rest of `src/app` is refused, areas
 * included.
 */
const rooms = ['platform', 'core', 'ui', 'shell'];
/** Each uses only those before it. */
const areas = [
  'theory/engine',
  'engagement',
  'theory/courses',
  'theory/player',
  'theory/series',
  'theory/results',
  'driving/lessons',
  'driving/booking',
  'exams',
  'account',
  'funnel',
  'commerce',
  'home',
];

/** Imports go down only; an area offers a thing to those after it from its folder `offered/`. */
const zones = [
  ...rooms.map((room, i) => ({
    target: `${app}/${room}`,
    from: app,
    except: rooms.slice(0, i + 1).map((below) => `./${below}`),
    message: `${room} uses only what lies below it`,
  })),
  ...areas.flatMap((area, i) => [
    ...areas.slice(0, i).map((before) => ({
      target: `${app}/${area}`,
      from: `${app}/${before}`,
      except: ['./offered'],
      message: 'Another area is used through its folder offered/',
    })),
    {
      target: `${app}/${area}`,
      from: [...areas.slice(i + 1), 'splash']
        .map((after) => `${app}/${after}/**/*`)
        .concat(`${app}/*.ts`),
      message: `${area} does not know what comes after it`,
    },
  ]),
];

/**
 * For `theory/courses` the zones open `theory/engine` and `engagement` through `offered/` only,
 * and refuse the areas after it, `splash` and the files directly in `src/app`. `ignores` stands
 * alone in its object because only then does it hold for the whole configuration. The blocks that
 * switch off `max-lines` and `no-restricted-imports` must stay below the one that sets them.
 */
export default tseslint.config(
  { ignores: ['dist/', 'out-tsc/', '.angular/', 'public/', 'node_modules/', 'android/', 'ios/'] },
  {
    files: ['**/*.ts'],
    extends: [...tseslint.configs.recommended, ...angular.configs.tsRecommended],
    plugins: { 'import-x': importX },
    settings: {
      'import-x/resolver': { node: { extensions: ['.ts', '.js'] } },
      'import-x/parsers': { '@typescript-eslint/parser': ['.ts'] },
    },
    processor: angular.processInlineTemplates,
    rules: {
      'import-x/no-restricted-paths': ['error', { zones }],
      'import-x/no-cycle': ['error', { allowUnsafeDynamicCyclicDependency: true }],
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
