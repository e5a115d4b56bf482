import type { ElementRef, QueryList } from '@angular/core';
import { filter, map, startWith, take, type Observable } from 'rxjs';

/** The first thing that a query finds: now, or at the first change of the query that brings one. */
const first = <Child, Found>(
  query: QueryList<Child>,
  read: (child?: Child) => Found | undefined,
): Observable<Found> =>
  query.changes.pipe(
    startWith(query),
    map(() => read(query.first)),
    filter((found) => found != null),
    take(1),
  );

/** Delivers once the element of the query's first entry. */
export const firstNativeElement = <E>(query: QueryList<ElementRef<E>>): Observable<E> =>
  first(query, (child) => child?.nativeElement);

/** Runs once with the element of the query's first entry. */
export const whenFirstElement = <E>(
  query: QueryList<ElementRef<E>>,
  run: (element: E) => void,
): void => void firstNativeElement(query).subscribe(run);

/** Runs once with the query's first entry itself, a component or a directive. */
export const whenFirstChild = <Child>(query: QueryList<Child>, run: (child: Child) => void): void =>
  void first(query, (child) => child).subscribe(run);
