/*
 * Lets the user tick stations line by line and hands the result to the plan. The constructor
 * copies the saved choice into the eki-rosen slice of the store and asks for the lines. Ticks go
 * there as CheckEki, and the rows are computed from the same slice, so the page keeps no second
 * copy of the choice. The plan itself changes only through the UpdateEki that goPlanEdit
 * dispatches.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonIcon } from '@ionic/angular/ion-icon';
import { Store } from '@ngrx/store';
import { take } from 'rxjs';
import { CommonConstants, EnsenMaxMessages } from '@app/core/constants/common';
import { findPrefecture, regionOf } from '@app/core/constants/prefectures';
import { AppType } from '@app/core/model/app-type';
import {
  StationLinesComponent,
  type StationTick,
} from '@app/features/commute/station-lines/station-lines.component';
import { BaseComponent } from '@app/navigation/base.component';
import { PageParams } from '@app/navigation/page-params';
import { PlanConditions } from '@app/shared/plan/plan-conditions';
import { PlanStepsService } from '@app/shared/plan/plan-steps.service';
import { ModalAlertComponent } from '@app/shared/ui/dialog/alert.modal';
import { ModalService } from '@app/shared/ui/dialog/modal.service';
import { PartHeaderComponent } from '@app/shared/ui/header/header.component';
import { UpdateEki } from '@app/state/app-search/app-search.actions';
import { AppSearchSelectors } from '@app/state/app-search/app-search.selectors';
import { toLineRows } from '../stations/lines';
import { NoLinesComponent } from '../stations/no-lines.component';
import { PrefectureBoxComponent } from '../stations/prefecture-box.component';
import * as EkiRosen from './eki-rosen.actions';
import { getCoupleEkiRosen } from './eki-rosen.selectors';

/** Gives the selected plan stations from the lines of a prefecture. */
@Component({
  selector: '[app-eki-select]',
  imports: [
    IonButton,
    IonContent,
    IonFooter,
    IonHeader,
    IonIcon,
    NoLinesComponent,
    PartHeaderComponent,
    PrefectureBoxComponent,
    StationLinesComponent,
  ],
  templateUrl: './eki-select.page.html',
  styleUrl: '../stations/stations.css',
  providers: [PlanConditions],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class EkiSelectComponent extends BaseComponent {
  readonly params: PageParams<{ areaId: string; kenCd: string }> = inject(PageParams);
  private readonly store = inject(Store);
  private readonly modals = inject(ModalService);
  private readonly steps = inject(PlanStepsService);
  private readonly plan = this.store.selectSignal(AppSearchSelectors.getPlan);
  private readonly conditions = inject(PlanConditions);

  private readonly areaId = this.params.data.areaId;
  protected readonly kenCd = this.params.data.kenCd;
  protected readonly kenName = findPrefecture(this.kenCd)?.ken_nm ?? '';
  protected readonly isStudent = appType === AppType.Student;
  protected readonly ensenMax = CommonConstants.ensenMax;
  protected readonly isNewPlan = this.store.selectSignal(AppSearchSelectors.getNewPlanFlg);

  protected readonly stations = this.store.selectSignal(getCoupleEkiRosen);
  protected readonly selection = computed(() => this.stations().beforeSavingSelectEnsen);
  /**
   * The choice is turned into a map from line code to a set of station codes, so that each row
   * needs a lookup instead of a search. The first test asks whether a station is ticked, the
   * second whether its line has an entry at all.
   */
  protected readonly lines = computed(() => {
    const chosen = new Map(
      this.selection().map(({ ensenCd, selectEki }) => [
        ensenCd,
        new Set(selectEki.map(({ ekiCd }) => ekiCd)),
      ]),
    );
    return toLineRows(
      this.stations().ensenList,
      ({ CODE }, { CD }) => !!chosen.get(CD)?.has(CODE),
      ({ CD }) => chosen.has(CD),
    );
  });
  /** The lines of the plan are open from the start. */
  protected readonly openLines: readonly string[];

  constructor() {
    super();
    this.countViews('駅選択');
    const saved = this.plan()?.planEkiRosen;
    // A saved choice counts only for the prefecture it was made in: with stations saved for 13,
    // the page for 14 starts empty. The clone keeps the store slice and the plan from sharing
    // objects.
    const planEkiRosen = saved?.kenCd === this.kenCd ? structuredClone(saved.selectEnsen) : [];
    // Taken once from the saved choice, so ticks made later do not alter it.
    this.openLines = planEkiRosen.map(({ ensenCd }) => ensenCd);
    // The reset has to come before LoadEnsen, as it would wipe the loaded choice too. The lines
    // are asked for last, because their arrival sorts out closed stations from the choice, which
    // must be there by then.
    this.store.dispatch(EkiRosen.InitAction());
    this.store.dispatch(EkiRosen.LoadEnsen({ payload: { planEkiRosen } }));
    this.getEnsen();
  }

  /**
   * Does nothing unless renew() reports a change. Then it asks again only for lines that already
   * carry stations; the others are left until getEkiData is called for them.
   */
  override onResume(): void {
    if (!this.conditions.renew()) return;
    this.stations()
      .ensenList.filter(({ EKI }) => EKI)
      .forEach(({ CD }) => this.getEkiData(CD, true));
  }

  protected getEnsen(): void {
    this.store.dispatch(EkiRosen.GetEnsen({ payload: { kenCd: this.kenCd } }));
  }

  protected getEkiData(EnsenCd: string, isRecount = false): void {
    const { kenCd } = this;
    // Read at each request, so that a recount after renew() goes out with the conditions of that
    // moment.
    const { model } = this.conditions;
    this.store.dispatch(EkiRosen.GetEki({ payload: { kenCd, EnsenCd, model, isRecount } }));
  }

  /** A line that has stations already can always have more. */
  protected checkEki({ line: ensenCd, station, checked, refuse }: StationTick): void {
    // The limit counts lines, not stations. With ensenMax lines chosen, one more station on any of
    // them still passes, but the first station of a further line is refused. Unticking is never
    // held back.
    const isNew = !this.selection().some((entry) => entry.ensenCd === ensenCd);
    if (checked && isNew && this.selection().length >= this.ensenMax) {
      // The store is not touched here. The callback refuse runs once the alert has closed, so that
      // the sender of the tick can take it back.
      this.modals
        .open(ModalAlertComponent, { data: { content: EnsenMaxMessages.ensenMaxError } })
        .afterClosed.pipe(take(1))
        .subscribe(refuse);
      return;
    }
    // A tick without a station stands for the whole line.
    const payload = { ensenCd, ekiCd: station ?? 'all', checked };
    this.store.dispatch(EkiRosen.CheckEki({ payload }));
  }

  /** Other prefectures are chosen from on the map. */
  protected prefChange(kenCd: string): void {
    // Choosing the same prefecture again starts afresh: InitAction clears the ticks along with the
    // list, and the saved choice is not loaded a second time.
    if (kenCd === this.kenCd) {
      this.store.dispatch(EkiRosen.InitAction());
      this.getEnsen();
      return;
    }
    // A prefecture for which no region is found goes on with null as its area.
    this.replace('EkiSelectMapComponent', { data: { areaId: regionOf(kenCd) ?? null, kenCd } });
  }

  protected goPlanEdit(): void {
    const { areaId, kenCd } = this;
    // Copied, so that the plan does not share its objects with the slice this page edits.
    const selectEnsen = structuredClone(this.selection());
    // The plan is written inside the callback, because updateFlag is known only there. If finish
    // does not call it, the plan stays as it was.
    this.steps.finish(this, 'area', (updateFlag) =>
      this.store.dispatch(
        UpdateEki({ payload: { kenCd, areaCd: areaId, selectEnsen, updateFlag, type: 'list' } }),
      ),
    );
  }
}
