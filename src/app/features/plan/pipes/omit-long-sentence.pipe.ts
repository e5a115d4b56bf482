import { Pipe, type PipeTransform } from '@angular/core';

/** Cuts a text that is too long and ends it with `tail`. */
@Pipe({ name: 'omitLongSentence' })
export class OmitLongSentencePipe implements PipeTransform {
  transform(text: string | undefined = '', maxLength: number, tail = ''): string {
    // Half a line break would swallow the tail.
    return text.length > maxLength ? text.slice(0, maxLength).replace(/<b?r?$/, '') + tail : text;
  }
}
