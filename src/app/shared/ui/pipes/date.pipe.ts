import { formatDate } from '@angular/common';
import { inject, Injectable, LOCALE_ID, Pipe, type PipeTransform } from '@angular/core';
import { readDate } from '@app/core/read-date';

/** A date in the phone's time zone. Talk messages take the time after the only blank. */
@Injectable({ providedIn: 'root' })
@Pipe({ name: 'dateFormat' })
export class DateFormatPipe implements PipeTransform {
  private readonly locale = inject(LOCALE_ID);

  /** @param date a date, milliseconds or an ISO text; 0 stands for none */
  transform(
    date: Date | number | string | null | undefined,
    pattern = 'yyyy/M/dd HH:mm',
  ): string | null {
    return date ? formatDate(date, pattern, this.locale) : null;
  }
}

/** The date that the server wrote as digits. */
@Injectable({ providedIn: 'root' })
@Pipe({ name: 'dateRead' })
export class DateReadPipe implements PipeTransform {
  transform(text: string, pattern?: string): Date {
    return readDate(text, pattern);
  }
}

@Pipe({ name: 'minuteToHour' })
export class MinuteToHourPipe implements PipeTransform {
  transform(minutes: number): string {
    const hours = Math.floor(minutes / 60);
    const rest = minutes % 60;
    return hours ? `${hours}時間${rest ? `${rest}分` : ''}` : `${rest}分`;
  }
}
