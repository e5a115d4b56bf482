import {
  Directive,
  effect,
  inject,
  type OnInit,
  signal,
  untracked,
  viewChild,
} from '@angular/core';
import { type Action, Store } from '@ngrx/store';
import { filter, firstValueFrom } from 'rxjs';
import type { AppMode } from '@app/core/model/app-type';
import type { PageNavigator } from '@app/core/model/page';
import { PageParams } from '@app/navigation/page-params';
import { PageStack } from '@app/navigation/page-stack.component';
import type { PageName } from '@app/navigation/pages';
import { UseMode } from '@app/state/app/app.actions';
import { AppSelectors } from '@app/state/app/app.selectors';
import { GetFirstFlg, UpdateDefaultSearch } from '@app/state/app-search/app-search.actions';
import { AppSearchSelectors } from '@app/state/app-search/app-search.selectors';

/** Every page of a mode lies on the mode's own navigator. */
export const modeTemplate = `
  @if (topPage(); as page) {
    <app-navigator [page]="page" />
  }
`;

/** Makes its mode the one in use, and finds out what the user sees of it first. */
@Directive()
export abstract class ModeRootPage implements OnInit {
  private readonly store = inject(Store);
  readonly params: PageParams<{ changeFlg?: boolean }> = inject(PageParams);
  private readonly navigator = viewChild(PageStack);

  protected abstract readonly appType: AppMode;
  /** Opens when the user has just chosen the mode and has no plan in it. */
  protected abstract readonly firstSetting: PageName;
  /** Nothing until the stored plans have been read. */
  protected readonly topPage = signal<PageName | null>(null);

  constructor() {
    effect(() => {
      const navigator = this.navigator();
      if (navigator) untracked(() => this.store.dispatch(this.registration(navigator)));
    });
  }

  /** Makes the mode's navigator known to the rest of the app. */
  protected abstract registration(navigator: PageNavigator): Action;

  ngOnInit(): void {
    this.store.dispatch(UseMode({ payload: { appType: this.appType } }));
    void this.setTopPage();
  }

  private async setTopPage(): Promise<void> {
    const user = await firstValueFrom(this.store.select(AppSelectors.getUser));
    this.store.dispatch(GetFirstFlg({ payload: { user } }));
    await firstValueFrom(
      this.store
        .select(AppSearchSelectors.getField('firstFlgLoading'))
        .pipe(filter((loading) => !loading)),
    );
    const isFirst = await firstValueFrom(this.store.select(AppSearchSelectors.getFirstFlg));
    if (isFirst) this.store.dispatch(UpdateDefaultSearch());
    const isChosen = this.params.data.changeFlg;
    this.topPage.set(isFirst && isChosen ? this.firstSetting : 'MyPageComponent');
  }
}
