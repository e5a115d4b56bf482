// @ts-check
import angular from 'angular-eslint';
import importSort from 'eslint-plugin-simple-import-sort';
import { readdirSync } from 'node:fs';
import tseslint from 'typescript-eslint';

// The rooms of the house, lowest first. Code imports from its own room and from lower ones.
const rooms = ['core', 'state', 'navigation', 'shared', 'features', 'shell'];

/**
 * The features that others use, lowest first, and which of the ones above it in this table each
 * may use itself. All may use `help` and `rooms`; beside that they know nothing of each other.
 */
const common = ['help', 'rooms'];
const uses = {
  help: [],
  rooms: ['help'],
  commute: common,
  area: [...common, 'commute'],
  plan: [...common, 'commute', 'area'],
  school: [...common, 'commute'],
  inquiry: common,
  'pairing-talk': common,
  'consider-box': [...common, 'plan', 'inquiry', 'pairing-talk'],
  'property-detail': [...common, 'inquiry', 'pairing-talk'],
  'property-list': [...common, 'commute', 'plan', 'property-detail'],
  'my-page': [...common, 'plan', 'school', 'inquiry', 'pairing-talk'],
};
for (const [index, [feature, lower]] of Object.entries(uses).entries()) {
  const upward = lower.find((other) => !Object.keys(uses).slice(0, index).includes(other));
  if (upward) throw new Error(`${feature} may not use ${upward}: it stands below it in the table.`);
}

/** Features lead to each other's pages by name, through the page table. */
const foreignPage = {
  regex: '^@app/features/.*\\.page$',
  message:
    "Open another feature's page by its name (navigation/pages.ts); imports of the own feature are relative.",
};

/** One import of all its parts brings those that any screen uses, also to the first page. */
const wholeKit = {
  regex: '^@ionic/angular$',
  message: 'Import the part itself, such as "@ionic/angular/ion-button".',
};

/** The page table is the one place that may lead upwards, and only lazily. */
const forbidImports = (folder, patterns) => ({
  files: [`src/app/${folder}/**/*.ts`],
  ignores: ['src/app/navigation/pages.ts'],
  rules: { 'no-restricted-imports': ['error', { patterns: [wholeKit, ...patterns] }] },
});

/** What lies above `room`, by alias and by relative path. */
const upwardImports = (room) =>
  rooms.slice(rooms.indexOf(room) + 1).map((above) => ({
    regex: `^(@app|(\\.\\./)+)(/)?${above}/`,
    message: `${room} must not know ${above}: imports go core ← state ← navigation ← shared ← features ← shell.`,
  }));

const featuresFolder = new URL('src/app/features/', import.meta.url);
const features = readdirSync(featuresFolder);

/** The other features that `feature` may not use. A folder of its own may bear the name of one. */
const sidewaysImports = (feature) => {
  const allowed = [feature, ...(uses[feature] ?? common)];
  const folders = readdirSync(new URL(feature, featuresFolder));
  const others = features.filter((other) => !allowed.includes(other));
  const besides = others.filter((other) => !folders.includes(other));
  return {
    regex: `^(@app/features/(${others.join('|')})|(\\.\\./)+(${besides.join('|')}))/`,
    message: `${feature} must not know this feature. Move what both need into a lower one, or give ${feature} its place in the table of eslint.config.js.`,
  };
};

/** What only has to run, packages, our own rooms, then what lies nearby. `eslint --fix` sorts them. */
const importOrder = [
  String.raw`^\u0000`,
  String.raw`^(?!@app/|@environments/)\w|^@(?!app/|environments/)`,
  '^@',
  String.raw`^\.`,
];

export default tseslint.config(
  { ignores: ['dist/', 'android/', 'ios/', '.angular/', 'test-results/', 'playwright-report/'] },
  {
    files: ['**/*.ts'],
    extends: [...tseslint.configs.recommended, ...angular.configs.tsRecommended],
    processor: angular.processInlineTemplates,
    plugins: { 'import-sort': importSort },
    rules: {
      'import-sort/imports': ['error', { groups: [importOrder] }],
      '@angular-eslint/component-selector': 'off',
      '@angular-eslint/directive-selector': 'off',
      // Every own component is Eager: plan records are edited in place, and screens must follow.
      '@angular-eslint/prefer-on-push-component-change-detection': 'off',
      '@typescript-eslint/no-unused-vars': ['error', { argsIgnorePattern: '^_' }],
      'no-console': ['error', { allow: ['error', 'warn', 'info'] }],
      eqeqeq: ['error', 'always', { null: 'ignore' }],
    },
  },
  {
    files: ['**/*.html'],
    extends: [...angular.configs.templateRecommended, ...angular.configs.templateAccessibility],
    rules: {
      '@angular-eslint/template/elements-content': ['error', { allowList: ['appMarkup'] }],
      'no-restricted-syntax': [
        'error',
        {
          selector: 'BoundAttribute[name="innerHTML"]',
          message: 'Write [appMarkup]: links in outside text would else replace the app.',
        },
      ],
    },
  },
  ...rooms
    .filter((room) => room !== 'features')
    .map((room) => forbidImports(room, upwardImports(room))),
  ...features.map((feature) =>
    forbidImports(`features/${feature}`, [
      ...upwardImports('features'),
      foreignPage,
      sidewaysImports(feature),
    ]),
  ),
);
