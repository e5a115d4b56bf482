export interface Licence {
  name: string;
  text: string;
}

/** Reads the file in which the build gathers the licences of the packages that ship. */
export const readLicences = (file: string): Licence[] =>
  file
    .split(/^-{80}$/m)
    .map((entry) => /^Package: (.+)\nLicense: "?(.*?)"?\n([^]*)$/.exec(entry.trim() + '\n'))
    .filter((entry) => entry !== null)
    // Some packages come with the name of their licence only.
    .map(([, name, licence, text]) => ({ name, text: text.trim() || licence }));
