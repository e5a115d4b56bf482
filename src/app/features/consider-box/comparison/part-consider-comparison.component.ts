import { NgTemplateOutlet } from '@angular/common';
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  effect,
  ElementRef,
  inject,
  input,
  NgZone,
  output,
  signal,
  untracked,
  viewChild,
} from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';
import { auditTime, debounceTime, fromEvent, map, merge, type Observable, of, take } from 'rxjs';
import type { FavoriteComparisonRow } from '@app/core/model/favourites';
import type { SearchPlan } from '@app/core/model/search-plan';
import { Couple } from '@app/features/rooms/couple.service';
import { ModalAlertComponent } from '@app/shared/ui/dialog/alert.modal';
import { ModalConfirmComponent } from '@app/shared/ui/dialog/confirm.modal';
import { ModalService } from '@app/shared/ui/dialog/modal.service';
import { FailedStateComponent } from '@app/shared/ui/parts/failed-state.component';
import { PartLoadingComponent } from '@app/shared/ui/parts/loading.component';
import { MarkupDirective } from '@app/shared/ui/parts/markup.directive';
import { ImageProcessPipe } from '@app/shared/ui/pipes/image.pipe';
import { type InquiryTick, InquiryTickComponent } from '../inquiry-tick.component';
import { compareRows } from './compared-rows';
import { DisplaySetting } from './display-setting';
import { facts, nameOf } from './facts';
import { RentRange } from './rent-range';
import { RowNameComponent } from './row-name.component';

/** As in the stylesheet, in px. */
const columnWidth = 134;

/** What the plan keeps of the table: the columns in their order, and what is hidden. */
export interface ComparisonSave {
  saveBukken: string[];
  saveCode: string[];
}

/**
 * The favourites side by side. All that it shows comes as signals, so that two thousand cells are
 * only looked at when one of them changes.
 */
@Component({
  selector: 'part-consider-comparison',
  imports: [
    FailedStateComponent,
    ImageProcessPipe,
    InquiryTickComponent,
    IonButton,
    IonIcon,
    MarkupDirective,
    NgTemplateOutlet,
    PartLoadingComponent,
    RowNameComponent,
  ],
  templateUrl: './part-consider-comparison.component.html',
  styleUrl: './part-consider-comparison.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { '[class.above-map]': 'showListMap()' },
})
export class PartConsiderComparisonComponent {
  private readonly modals = inject(ModalService);
  private readonly zone = inject(NgZone);
  private readonly scroller = viewChild.required<ElementRef<HTMLElement>>('favListScroll');
  private readonly rentRange = inject(RentRange);
  protected readonly couple = inject(Couple);

  readonly bukkenFavComparisonList = input.required<readonly FavoriteComparisonRow[]>();
  readonly search = input.required<SearchPlan>();
  readonly checkedList = input<readonly string[]>([]);
  readonly comparisonLoading = input(false);
  readonly comparisonFailed = input(false);
  readonly showListMap = input(false);
  readonly showEditor = input(false);

  readonly favCheck = output<InquiryTick>();
  readonly sendEvent = output<{ page: 'bukkenDetail'; id: string }>();
  readonly delFavoriteEvent = output<string>();
  readonly showImageModal = output<{ url: string; caption: string }>();
  readonly showUsageGuideModal = output<void>();
  readonly orderchangeEvent = output<FavoriteComparisonRow[]>();
  /** The property whose column is at the left edge, whenever that changes. */
  readonly scrollEvent = output<string>();
  readonly saveEvent = output<ComparisonSave>();
  readonly retry = output<void>();

  /** The column at the left edge. */
  readonly focusIndex = signal(0);
  readonly focused = computed(() => this.columns()[this.focusIndex()]?.BUKKEN_NO);

  /** Made once: saving gives the plan a new record, and what is hidden stays as the user left it. */
  protected readonly setting = computed(() =>
    untracked(() => new DisplaySetting(this.search().comparisonConf?.NO_DISPLAY_CODE ?? [])),
  );
  protected readonly columns = this.bukkenFavComparisonList;
  protected readonly blocks = computed(() =>
    compareRows(this.search(), this.columns(), this.setting()),
  );
  /** The plan is edited in place: new columns come under the rent that it has now. */
  protected readonly rent = computed(
    () => this.columns() && this.rentRange.describe(this.search()),
  );
  protected readonly facts = facts;
  protected readonly nameOf = nameOf;
  /** Whether the focus has moved since the last wheel or pointer, which may have left it behind. */
  private hasFocusMoved = false;

  constructor() {
    effect(() => this.setting().followColumns(numbersOf(this.columns())));
    // Also when another column comes in the place of one that was moved or removed.
    effect(() => {
      const bukkenId = this.focused();
      if (bukkenId) untracked(() => this.scrollEvent.emit(bukkenId));
    });
    effect((onCleanup) => {
      const scrolled$ = fromEvent(this.scroller().nativeElement, 'scroll', { passive: true });
      // Each column that passes the edge has the whole app looked at: not while the table moves fast.
      const subscriptions = this.zone.runOutsideAngular(() => [
        scrolled$.pipe(auditTime(100)).subscribe(() => this.onScroll()),
        scrolled$.pipe(debounceTime(300)).subscribe(() => this.snap()),
        merge(
          ...['focusin', 'wheel', 'pointerdown'].map((type) => fromEvent(document, type)),
        ).subscribe(({ type }) => (this.hasFocusMoved = type === 'focusin')),
      ]);
      onCleanup(() => subscriptions.forEach((each) => each.unsubscribe()));
    });
  }

  /** Brings a property's column to the left edge. */
  scrollSelect(bukkenId: string): void {
    const index = numbersOf(this.columns()).indexOf(bukkenId);
    if (index >= 0) this.scrollTo(index);
  }

  /** Whether the table may be left. Asks the user when that would lose an edit. */
  closeComparisonCheck(): Observable<boolean> {
    if (!this.getHaveEdit()) return of(true);
    const question = this.modals.open(ModalConfirmComponent, {
      data: {
        title:
          '比較表の編集結果が保存されていません。<br />保存せずに画面を遷移するとリセットされます。<br />よろしいでしょうか？',
      },
      cancelable: true,
      titleFontSizeLarge: true,
      titleFontWeightNormal: true,
      extraLargeSize: true,
    });
    return merge(
      question.afterConfirmed.pipe(
        map(() => {
          this.notSaveAction();
          return true;
        }),
      ),
      question.afterClosed.pipe(map(() => false)),
    ).pipe(take(1));
  }

  /** Whether anything is hidden or moved that was not saved. */
  private getHaveEdit(): boolean {
    return this.setting().isEdited(numbersOf(this.columns()));
  }

  /** Goes back to what was saved last. */
  private notSaveAction(): void {
    this.setting().discardHidden();
    this.save(this.arrange(this.setting().getOrder()));
  }

  /** Moves a column one place to the left or to the right. */
  protected orderChangeFavList(index: number, step: -1 | 1): void {
    const columns = [...this.columns()];
    const [moved] = columns.splice(index, 1);
    columns.splice(index + step, 0, moved);
    this.orderchangeEvent.emit(columns);
    this.scrollTo(index + step);
    this.focusIndex.set(index + step);
  }

  protected allDisplayJoken(): void {
    this.setting().showAll();
    const planOrder = this.search().favId.map(({ bukkenId }) => bukkenId);
    this.setting().keepOrder(numbersOf(this.arrange(planOrder)));
    this.tell('編集結果をリセットしました。');
  }

  protected saveComparisonConf(): void {
    this.save(this.columns());
    this.setting().keepHidden();
    this.tell('編集結果を保存しました。');
  }

  private save(columns: readonly FavoriteComparisonRow[]): void {
    const saveBukken = numbersOf(columns);
    this.setting().keepOrder(saveBukken);
    this.saveEvent.emit({ saveBukken, saveCode: this.setting().getCodes() });
  }

  /** Puts the columns into an order, with those that it doesn't know in front. */
  private arrange(order: readonly string[]): FavoriteComparisonRow[] {
    const place = ({ BUKKEN_NO }: FavoriteComparisonRow) => order.indexOf(BUKKEN_NO);
    const columns = [...this.columns()].sort((one, other) => place(one) - place(other));
    this.orderchangeEvent.emit(columns);
    this.scrollTo(0);
    return columns;
  }

  private tell(content: string): void {
    this.modals.open(ModalAlertComponent, { data: { content }, cancelable: true });
  }

  private scrollTo(index: number): void {
    this.scroller().nativeElement.scrollLeft = index * columnWidth;
  }

  private onScroll(): void {
    const index = this.columnAtEdge();
    if (index !== this.focusIndex()) this.zone.run(() => this.focusIndex.set(index));
  }

  /** Lets no column stand half under the row heads, nor what keys have led to beyond the other edge. */
  private snap(): void {
    const { nativeElement: scroller } = this.scroller();
    let left = this.columnAtEdge() * columnWidth;
    const focused = scroller.querySelector(':focus-visible')?.getBoundingClientRect().right ?? 0;
    const edge = scroller.getBoundingClientRect().right;
    if (this.hasFocusMoved && focused + scroller.scrollLeft - left > edge) left += columnWidth;
    if (Math.abs(scroller.scrollLeft - left) >= 1) scroller.scrollTo({ left, behavior: 'smooth' });
  }

  /** Some phones stop a fraction of a pixel before the edge. */
  private columnAtEdge(): number {
    const { scrollLeft } = this.scroller().nativeElement;
    return Math.max(0, Math.floor((scrollLeft + 0.9) / columnWidth));
  }
}

const numbersOf = (columns: readonly FavoriteComparisonRow[]): string[] =>
  columns.map(({ BUKKEN_NO }) => BUKKEN_NO);
