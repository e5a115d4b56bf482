// What a returning user's phone must fetch before the first page: the scripts that the start page
// names, and what these import at once.
import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { gzipSync } from 'node:zlib';

const limit = 300_000;
const folder = process.argv[2] ?? 'dist/made-up';
const namesIn = (text, pattern) => [...text.matchAll(pattern)].map(([, name]) => name);

const html = readFileSync(join(folder, 'index.html'), 'utf8');
const files = new Set(namesIn(html, /["']([^"']+\.js)["']/g));
// A set also visits what is added meanwhile.
const sizes = Array.from(files, (file) => {
  const script = readFileSync(join(folder, file));
  namesIn(script.toString(), /\b(?:from|import)\s*"\.\/([^"]+\.js)"/g).forEach((name) =>
    files.add(name),
  );
  return { file, bytes: gzipSync(script).length };
});
const total = sizes.reduce((sum, { bytes }) => sum + bytes, 0);

console.info(`First load: ${Math.round(total / 1000)} kB of script, ${limit / 1000} kB allowed`);
if (!files.size || total > limit) {
  for (const { file, bytes } of sizes.sort((a, b) => b.bytes - a.bytes)) {
    console.error(`  ${Math.round(bytes / 1000)} kB  ${file}`);
  }
  console.error(
    'A frequent cause: code that runs at the start imports what only some pages need, such as a dialog.',
  );
  process.exit(1);
}
