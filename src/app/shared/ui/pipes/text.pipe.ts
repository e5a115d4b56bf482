import { Pipe, type PipeTransform } from '@angular/core';

const entities: readonly (readonly [entity: string, letter: string])[] = [
  ['&lt;', '<'],
  ['&gt;', '>'],
  ['&quot;', '"'],
  ['&#39;', "'"],
  ['&amp;', '&'],
];

/** An escaped line break disappears whole, and so do these letters elsewhere. */
const deleted = ['&lt;', '/', 'br', '&gt;', '&quot;', '&#39;', '&amp;'];

/** Undoes one level of HTML escaping; "delete" drops what was escaped, line breaks included. */
@Pipe({ name: 'htmlTagDecode' })
export class HtmlTagDecodePipe implements PipeTransform {
  transform(text: string, mode?: 'delete'): string {
    return mode === 'delete'
      ? deleted.reduce((rest, part) => rest.replaceAll(part, ''), text)
      : entities.reduce((decoded, [entity, letter]) => decoded.replaceAll(entity, letter), text);
  }
}

/** Markup that breaks the lines of a text; a carriage return alone stays as it is. */
@Pipe({ name: 'newlineToBr' })
export class NewlineToBrPipe implements PipeTransform {
  transform(text: string | null | undefined): string | undefined {
    return text?.replace(/\r?\n/g, '<br>');
  }
}

/** The same for texts of agents, whose systems end lines in all three ways. */
@Pipe({ name: 'replaceNewLine' })
export class ReplaceNewLinePipe implements PipeTransform {
  transform(text: string | null | undefined): string | undefined {
    return text ? text.replace(/\r\n|\n|\r/g, '<br>') : undefined;
  }
}
