import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import type { SchoolHit } from '@app/core/model/schools';
import { KeywordBarComponent } from '@app/features/commute/place-search/keyword-bar.component';
import { NavigatorService } from '@app/navigation/navigator.service';
import { EmptyStateComponent } from '@app/shared/ui/parts/empty-state.component';
import { FailedStateComponent } from '@app/shared/ui/parts/failed-state.component';
import { PartLoadingComponent } from '@app/shared/ui/parts/loading.component';
import {
  IonButton,
  IonContent,
  IonHeader,
  IonIcon,
  IonItem,
  IonLabel,
  IonList,
} from '@ionic/angular';
import { filter, take, takeUntil, type Subscription } from 'rxjs';
import '../icons';
import { searchApply } from './plan-school';
import { SchoolChoicePage } from './school-choice-page';
import { ChangeSchoolStatus, ClearSchoolList, LoadSchool } from './school.actions';
import { SchoolStatus } from './school.reducer';
import { getSchoolSearch } from './school.selectors';

/** Finds a student's school by its name, or a place when no school has that name. */
@Component({
  selector: '[school-select]',
  imports: [
    EmptyStateComponent,
    FailedStateComponent,
    IonButton,
    IonContent,
    IonHeader,
    IonIcon,
    IonItem,
    IonLabel,
    IonList,
    KeywordBarComponent,
    PartLoadingComponent,
  ],
  templateUrl: './school-select.page.html',
  styleUrl: './school-select.page.css',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class SchoolSelectComponent extends SchoolChoicePage {
  protected readonly navigators = inject(NavigatorService);

  protected readonly found = this.store.selectSignal(getSchoolSearch);
  protected readonly statuses = SchoolStatus;
  /** What was searched last; the store may still hold the schools of an earlier visit. */
  protected readonly beforeKeyword = signal('');
  private readonly moreSchoolCount = 20;
  /** The page to ask for. */
  private loadCount = 1;
  private reply?: Subscription;

  constructor() {
    super();
    this.setPageId('SchoolSelectComponent');
  }

  protected type(text: string): void {
    if (text.trimEnd() !== this.beforeKeyword()) this.search(text);
  }

  /** Searches anew, also for the same word. */
  protected search(text: string): void {
    this.reply?.unsubscribe();
    this.beforeKeyword.set(text.trimEnd());
    this.loadCount = 1;
    this.store.dispatch(ClearSchoolList());
    if (this.beforeKeyword()) this.loadPage();
  }

  protected loadPage(): void {
    const schoolStatus = SchoolStatus.NOTHING_SEARCHED;
    const requestParam = {
      inputValue: this.beforeKeyword(),
      pageNo: this.loadCount,
      count: this.moreSchoolCount,
    };
    const pagetoken = this.found().nextPageToken;
    this.store.dispatch(ChangeSchoolStatus({ payload: { schoolStatus } }));
    this.store.dispatch(LoadSchool({ payload: { requestParam, pagetoken } }));
    // A page that failed is asked for again.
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

  protected choose(school: SchoolHit): void {
    this.decide(searchApply(school));
  }
}
