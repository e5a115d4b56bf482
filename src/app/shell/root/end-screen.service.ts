import { inject, Injectable } from '@angular/core';
import { Store } from '@ngrx/store';
import { filter, take } from 'rxjs';
import type { EndScreenInfo } from '@app/core/model/flag';
import type { PageElement } from '@app/core/model/page';
import { listPages } from '@app/navigation/navigator.service';
import { UpdateEndScreen } from '@app/state/app/app.actions';
import { AppSelectors } from '@app/state/app/app.selectors';

const listNames = ['BukkenListComponent', ...Object.values(listPages)];

/** Remembers the page that the user is on, so that they can continue there after a restart. */
@Injectable({ providedIn: 'root' })
export class EndScreenService {
  private readonly store = inject(Store);

  remember(page: PageElement | undefined): void {
    const name = page?.__kvPageId;
    if (!name) return;
    this.store
      .select(AppSelectors.getEndScreen)
      .pipe(filter(Boolean), take(1))
      .subscribe((last) => {
        // A page with a talk knows which: one above it may have been about another.
        const { tab, talkBukkenNo = last.talkBukkenNo } = page.data as Partial<EndScreenInfo>;
        const openedBukkenList = last.openedBukkenList || listNames.includes(name);
        const endScreen = { ...last, name, tab, talkBukkenNo, openedBukkenList };
        this.store.dispatch(UpdateEndScreen({ payload: { endScreen } }));
      });
  }
}
