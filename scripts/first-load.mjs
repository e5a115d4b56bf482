// What a returning user's phone must fetch before the first page: the scripts that the start page names.
import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { gzipSync } from 'node:zlib';

const limit = 300_000;
const folder = process.argv[2] ?? 'dist/production';
const html = readFileSync(join(folder, 'index.html'), 'utf8');
const files = new Set([...html.matchAll(/(?:src|href)="([^"]+\.js)"/g)].map(([, file]) => file));
const sizes = [...files].map((file) => ({
  file,
  bytes: gzipSync(readFileSync(join(folder, file))).length,
}));
const total = sizes.reduce((sum, { bytes }) => sum + bytes, 0);

console.info(`First load: ${Math.round(total / 1000)} kB of script, ${limit / 1000} kB allowed`);
if (!files.size || total > limit) {
  for (const { file, bytes } of sizes.sort((a, b) => b.bytes - a.bytes)) {
    console.error(`  ${Math.round(bytes / 1000)} kB  ${file}`);
  }
  process.exit(1);
}
