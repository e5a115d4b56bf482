/*
 * Connects the keyword box with the school search in the store. A new word clears the old result
 * and dispatches a request; the effects look for schools, then for places if there are none, and
 * the state comes back through one selector as the result to show. A tapped school goes straight
 * into the plan, a tapped place first to the page where it is settled. The word and the page
 * number live here, the findings and the token in the store, so a new search has to reset both.
 */
import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';
import { filter, type Subscription, take, takeUntil } from 'rxjs';
import type { SchoolHit } from '@app/core/model/schools';
import type { PlaceRecord } from '@app/core/model/search-plan';
import {
  type FoundEntry,
  type KeywordResult,
  placeEntry,
} from '@app/features/commute/place-search/keyword-result';
import { KeywordSearchComponent } from '@app/features/commute/place-search/keyword-search.component';
import { NavigatorService } from '@app/navigation/navigator.service';
import { EmptyStateComponent } from '@app/shared/ui/parts/empty-state.component';
import { searchApply } from './plan-school';
import { ChangeSchoolStatus, ClearSchoolList, LoadSchool } from './school.actions';
import { SchoolStatus } from './school.reducer';
import { getSchoolSearch } from './school.selectors';
import { SchoolChoicePage } from './school-choice-page';

/** Finds a student's school by its name, or a place when no school has that name. */
@Component({
  selector: '[school-select]',
  imports: [EmptyStateComponent, IonButton, IonIcon, KeywordSearchComponent],
  templateUrl: './school-select.page.html',
  styleUrl: './school-select.page.css',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class SchoolSelectComponent extends SchoolChoicePage {
  protected readonly navigators = inject(NavigatorService);

  private readonly found = this.store.selectSignal(getSchoolSearch);
  /**
   * A failure counts as having more, which keeps the button for repeating the request. Otherwise
   * there is more while fewer schools are listed than were counted, or when the places brought a
   * token.
   */
  protected readonly result = computed((): KeywordResult => {
    const found = this.found();
    const hasFailed = found.schoolStatus === SchoolStatus.FAILED;
    return {
      entries: [
        ...found.schoollist.map((school) => this.schoolEntry(school)),
        ...found.placeList.map((place) => placeEntry(place, () => this.locate(place))),
      ],
      isLoading: found.schoolListLoading,
      hasFailed,
      hasMore: found.nextPageFlg || !!found.nextPageToken || hasFailed,
    };
  });
  /** What was searched last. */
  protected readonly beforeKeyword = signal('');
  private readonly moreSchoolCount = 20;
  /** The page to ask for. */
  private loadCount = 1;
  /**
   * Waits for the outcome of the page asked for last.
   */
  private reply?: Subscription;

  constructor() {
    super();
    // An earlier visit may still wait for its answer.
    this.store.dispatch(ClearSchoolList());
  }

  /**
   * Ignores blanks at the end: '大学 ' after '大学' starts nothing.
   */
  protected type(text: string): void {
    if (text.trimEnd() !== this.beforeKeyword()) this.search(text);
  }

  /** Searches anew, also for the same word. */
  protected search(text: string): void {
    this.beforeKeyword.set(text.trimEnd());
    this.loadCount = 1;
    // Also takes back the loading flag of a search still under way. Without that, loadPage would
    // return at once and the new word would not be asked for.
    this.store.dispatch(ClearSchoolList());
    if (this.beforeKeyword()) this.loadPage();
  }

  protected loadPage(): void {
    // The same page of places would be added twice.
    if (this.found().schoolListLoading) return;
    // Marks a request without an outcome. Neither LoadSchool nor SelectFreeword changes the
    // status, so it stays until schools, places or a failure arrive.
    const schoolStatus = SchoolStatus.NOTHING_SEARCHED;
    const requestParam = {
      inputValue: this.beforeKeyword(),
      pageNo: this.loadCount,
      count: this.moreSchoolCount,
    };
    // Null after clearing. Once places were found, it goes along with the next school request, for
    // the search for places that follows it.
    const pagetoken = this.found().nextPageToken;
    // Has to come before the subscription below: select emits the present state at once, and the
    // status of the previous page would pass for the new outcome.
    this.store.dispatch(ChangeSchoolStatus({ payload: { schoolStatus } }));
    this.store.dispatch(LoadSchool({ payload: { requestParam, pagetoken } }));
    // A page that failed is asked for again.
    this.reply?.unsubscribe();
    // The first outcome ends the wait, and a failure is sorted out only after that, so it doesn't
    // count. If page 2 fails, loadCount stays 2; if it succeeds, the next request is for page 3.
    this.reply = this.store
      .select(getSchoolSearch)
      .pipe(
        filter((found) => found.schoolStatus !== schoolStatus),
        take(1),
        filter((found) => found.schoolStatus !== SchoolStatus.FAILED),
        takeUntil(this.destroyed$),
      )
      .subscribe(() => this.loadCount++);
  }

  /**
   * A school without a campus shows one name, since empty ones are filtered out.
   */
  private schoolEntry(school: SchoolHit): FoundEntry {
    return {
      icon: 'school',
      names: [school.NAME[0], school.CAMPUS[0]].filter(Boolean),
      note: school.FULL_FACULTY[0],
      choose: () => this.decide(searchApply(school)),
    };
  }

  /**
   * Nothing is stored yet; the next page takes this place as its starting point and decides.
   */
  private locate(place: PlaceRecord): void {
    this.push('SchoolLocationSettingComponent', { animation: 'slide', data: { place } });
  }
}
