import { fileURLToPath } from 'node:url';
import { defineConfig } from 'vitest/config';

const source = (folder: string) => fileURLToPath(new URL(`../src/${folder}`, import.meta.url));

/** The tests of the local server run in Node itself; those of the app run through `ng test`. */
export default defineConfig({
  resolve: { alias: { '@app': source('app'), '@environments': source('environments') } },
  test: { include: ['local-server/**/*.spec.ts'] },
});
