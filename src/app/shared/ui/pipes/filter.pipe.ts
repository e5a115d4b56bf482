/*
 * Compares fields strictly, so 1 doesn't match '1', and an element has to meet all the criteria
 * that remain.
 */
import { Pipe, type PipeTransform } from '@angular/core';

/** The elements, or the first one, whose fields hold what the criteria say. */
@Pipe({ name: 'filter' })
export class FilterPipe implements PipeTransform {
  /**
   * Only a literal false promises a list; otherwise the result may be one element, a list or
   * undefined.
   */
  transform<T extends object>(
    list: readonly T[] | null | undefined,
    criteria: Partial<Record<keyof T, unknown>> | null | undefined,
    first: false,
  ): readonly T[];
  transform<T extends object>(
    list: readonly T[] | null | undefined,
    criteria: Partial<Record<keyof T, unknown>> | null | undefined,
    first?: true,
  ): T | readonly T[] | undefined;
  transform<T extends object>(
    list: readonly T[] | null | undefined,
    criteria: Partial<Record<keyof T, unknown>> | null | undefined,
    first = true,
  ): T | readonly T[] | undefined {
    if (!list || !criteria) {
      // Without criteria the whole list comes back, even when just the first element was asked
      // for.
      return list ?? [];
    }
    // An empty text asks for nothing.
    const wanted = Object.entries(criteria).filter(([, value]) => value !== '');
    // With nothing left to ask for, each element matches: { name: '' } finds the first of the
    // list.
    const matches = (element: T) =>
      wanted.every(([field, value]) => element[field as keyof T] === value);
    return first ? list.find(matches) : list.filter(matches);
  }
}
