/** An element's text, or its children by name. Every child stands in a list, even an only one. */
export type XmlValue = string | XmlRecord;
export interface XmlRecord {
  [name: string]: XmlValue[];
}

/** Goes from sibling to sibling: lists of children would take twice the time, and replies are long. */
const read = (element: Element): XmlValue => {
  let child = element.firstElementChild;
  if (!child) return element.textContent.trim();
  const record: XmlRecord = {};
  for (; child; child = child.nextElementSibling) {
    (record[child.tagName] ??= []).push(read(child));
  }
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
