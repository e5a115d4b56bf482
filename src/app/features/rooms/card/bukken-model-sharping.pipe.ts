import { Pipe, type PipeTransform } from '@angular/core';

/** A rent without its unit, which cards write smaller. */
@Pipe({ name: 'bukkenModelSharping' })
export class BukkenModelSharpingPipe implements PipeTransform {
  transform(value: string, type: string): string {
    return type === 'price' ? value.replace('万円', '') : value;
  }
}
