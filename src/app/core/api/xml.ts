/** An element's text, or its children by name. Every child stands in a list, even an only one. */
export type XmlValue = string | XmlRecord;
export interface XmlRecord {
  [name: string]: XmlValue[];
}

const read = (element: Element): XmlValue => {
  if (element.children.length === 0) return element.textContent.trim();
  const record: XmlRecord = {};
  for (const child of element.children) (record[child.tagName] ??= []).push(read(child));
  return record;
};

/** Turns a reply into one record, keyed by the root's name. Attributes are left out. */
export const parseXml = (text: string): Record<string, XmlValue> => {
  const document = new DOMParser().parseFromString(text, 'text/xml');
  const fault = document.querySelector('parsererror');
  if (fault) throw new SyntaxError(`The reply is no XML: ${fault.textContent}`);
  const root = document.documentElement;
  return { [root.tagName]: read(root) };
};
