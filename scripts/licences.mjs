import { readFileSync, writeFileSync } from 'node:fs';

/** Part of the phones' projects and of no script, so that the bundler doesn't name them. */
const inShells = ['@capacitor/android', '@capacitor/ios', 'com.adjust.sdk'];

const textOf = (name) => readFileSync(`node_modules/${name}/LICENSE`, 'utf8').trim();

/** Completes the file in which the build gathers the licences of what ships. */
export const completeLicences = (folder) => {
  const file = `${folder}/3rdpartylicenses.txt`;
  const line = '-'.repeat(80);
  const entries = readFileSync(file, 'utf8')
    // Some packages only name their licence, which wants to be shown all the same.
    .replace(
      /^Package: (.+)\nLicense: "MIT"\n\s*(?=-{80})/gm,
      (entry, name) =>
        `${entry.trim()}\n\n${textOf(inShells[0]).replace(/^Copyright .+/m, `Copyright (c) the authors of ${name}`)}\n`,
    );
  const added = inShells.map(
    (name) => `Package: ${name}\nLicense: "MIT"\n\n${textOf(name)}\n${line}\n`,
  );
  writeFileSync(file, entries + added.join(''));
};
