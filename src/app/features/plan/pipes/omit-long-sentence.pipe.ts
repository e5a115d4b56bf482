import { Pipe, type PipeTransform } from '@angular/core';

/** Cuts markup that is too long and ends it with `tail`. */
@Pipe({ name: 'omitLongSentence' })
export class OmitLongSentencePipe implements PipeTransform {
  transform(text: string | undefined = '', maxLength: number, tail = ''): string {
    if (text.length <= maxLength) return text;
    // Half a line break would swallow the tail, and half an entity would show.
    return text.slice(0, maxLength).replace(/(<b?r?|&#?\w*)$/, '') + tail;
  }
}
