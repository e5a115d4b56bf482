/** What popups and windows on the map show: a text, letter by letter, or an element of the screen's own. */
export type MapText = string | HTMLElement;

export const createBox = (text: MapText): HTMLElement => {
  const box = document.createElement('div');
  box.append(text);
  return box;
};
