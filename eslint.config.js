// @ts-check
import angular from 'angular-eslint';
import tseslint from 'typescript-eslint';

// The rooms of the house, lowest first. Code imports from its own room and from lower ones.
const rooms = ['core', 'state', 'navigation', 'shared', 'features', 'shell'];

/** Features lead to each other's pages by name, through the page table. */
const foreignPage = {
  regex: '^@app/features/.*\\.page$',
  message:
    "Open another feature's page by its name (navigation/pages.ts); imports of the own feature are relative.",
};

/** Forbids imports from the rooms above `room`, by alias and by relative path. */
const noUpwardImports = (room) => ({
  files: [`src/app/${room}/**/*.ts`],
  // The page table is the one place that may lead upwards, and only lazily.
  ignores: ['src/app/navigation/pages.ts'],
  rules: {
    'no-restricted-imports': [
      'error',
      {
        patterns: [
          ...rooms.slice(rooms.indexOf(room) + 1).map((above) => ({
            regex: `^(@app|(\\.\\./)+)(/)?${above}/`,
            message: `${room} must not know ${above}: imports go core ← state ← navigation ← shared ← features ← shell.`,
          })),
          ...(room === 'features' ? [foreignPage] : []),
        ],
      },
    ],
  },
});

export default tseslint.config(
  { ignores: ['dist/', '.angular/', 'test-results/', 'playwright-report/'] },
  {
    files: ['**/*.ts'],
    extends: [...tseslint.configs.recommended, ...angular.configs.tsRecommended],
    processor: angular.processInlineTemplates,
    rules: {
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
      '@angular-eslint/template/click-events-have-key-events': 'off',
      '@angular-eslint/template/interactive-supports-focus': 'off',
    },
  },
  ...rooms.slice(0, -1).map(noUpwardImports),
);
