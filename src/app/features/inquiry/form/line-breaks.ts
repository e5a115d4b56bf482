/** The confirm pages get a free text with its line breaks as "<br>". */
export const withBreaks = (text: string): string => text.replace(/\r?\n/g, '<br>');

/** Such a text ready to be shown: whatever else looks like markup in it is text. */
export const toLines = (text: string): string => text.replaceAll('<br>', '\n');
