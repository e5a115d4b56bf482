import { Injectable } from '@angular/core';
import { BehaviorSubject, combineLatest, map, type Observable } from 'rxjs';

const follow = (states: Readonly<Record<string, boolean>>): Observable<boolean> => {
  const state$ = new BehaviorSubject(true);
  for (const [event, state] of Object.entries(states)) {
    document.addEventListener(event, () => state$.next(state));
  }
  return state$.asObservable();
};

/**
 * Whether the app is in front, and whether the phone is online. Repeated signals are passed on:
 * coming back twice is twice a reason to look for news.
 */
@Injectable({ providedIn: 'root' })
export class ForegroundService {
  private readonly foreground$ = follow({
    resume: true,
    active: true,
    pause: false,
    resign: false,
  });
  private readonly connected$ = follow({ online: true, offline: false });

  isForeground(): Observable<boolean> {
    return this.foreground$;
  }

  isOnline(): Observable<boolean> {
    return this.connected$;
  }

  isConnectable(): Observable<boolean> {
    return combineLatest([this.foreground$, this.connected$]).pipe(
      map(([foreground, connected]) => foreground && connected),
    );
  }
}
