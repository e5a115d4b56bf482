export interface Licence {
  name: string;
  text: string;
}

/** Texts are set for eighty characters a line; on a phone only their paragraphs keep their breaks. */
const flowing = (text: string): string =>
  text
    .trim()
    .split(/\n\s*\n/)
    .map((paragraph) => paragraph.replace(/\s+/g, ' ').trim())
    .join('\n\n');

/** Reads the file in which the build gathers the licences of the packages that ship. */
export const readLicences = (file: string): Licence[] =>
  file
    .split(/^-{80}$/m)
    .map((entry) => /^Package: (.+)\nLicense: "?(.*?)"?\n([^]*)$/.exec(entry.trim() + '\n'))
    .filter((entry) => entry !== null)
    // Some packages come with the name of their licence only.
    .map(([, name, licence, text]) => ({ name, text: flowing(text) || licence }));
