/*
 * Prepares the rows of the table, one for each person, from what RoomMatch holds. people() joins
 * the rates with the results, and resultOf() looks up a single cell by the code of a preference.
 * Rates and table are read separately, so either can be shown before the other has come.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { IonIcon } from '@ionic/angular/ion-icon';
import { ComparisonConstants } from '@app/core/constants/plan-condition';
import { Couple } from '@app/features/rooms/couple.service';
import { DarkModeService } from '@app/shared/ui/dark-mode.service';
import { DotsSpinnerComponent } from '@app/shared/ui/parts/dots-spinner.component';
import { MarkupDirective } from '@app/shared/ui/parts/markup.directive';
import type { ResultRow } from '../../comparison/comparison-table';
import { RoomMatch } from '../../page/room-match.service';
import { ScrollHintComponent } from './scroll-hint.component';

/**
 * The hyphen is not passed on to the template, as it serves only as the fallback in resultOf().
 */
const { RESULT_ICON_CIRCLE, RESULT_ICON_TRIANGLE, RESULT_ICON_CROSS, RESULT_ICON_HYPHEN } =
  ComparisonConstants;

interface PersonRow {
  /** A line each. */
  title: readonly string[];
  /**
   * Null or undefined when there is no rate to show.
   */
  rate: string | null | undefined;
  results: readonly ResultRow[];
}

/** Every preference with what the property offers, and whether that is what each of the two wants. */
@Component({
  selector: 'preference-table',
  imports: [DotsSpinnerComponent, IonIcon, MarkupDirective, ScrollHintComponent],
  templateUrl: './preference-table.component.html',
  styleUrl: './preference-table.component.css',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class PreferenceTableComponent {
  protected readonly match = inject(RoomMatch);
  private readonly couple = inject(Couple);
  /**
   * Undefined until the service first emits, as no initial value is given. The subscription ends
   * with the component.
   */
  protected readonly isDark = toSignal(inject(DarkModeService).getDarkModeFlag());

  /**
   * Copied to the class because a template cannot see the constants of the module.
   */
  protected readonly circle = RESULT_ICON_CIRCLE;
  protected readonly triangle = RESULT_ICON_TRIANGLE;
  protected readonly cross = RESULT_ICON_CROSS;

  protected readonly people = computed((): PersonRow[] => {
    // Without a table both lists are empty, and resultOf() then answers with a hyphen for any
    // preference.
    const { userTableInfo = [], partnerTableInfo = [] } = this.match.table() ?? {};
    const rates = this.match.rates();
    const isForTwo = this.couple.isForTwo();
    // In a mode for two the title names its owner, or says "あなた" while the name is empty. Alone,
    // nobody needs to be named.
    const own: PersonRow = {
      title: isForTwo ? [this.couple.ownName() || 'あなた', 'の合致度'] : ['こだわり', '合致度'],
      rate: rates?.userConcordanceRate,
      results: userTableInfo,
    };
    if (!isForTwo) return [own];
    const partner: PersonRow = {
      title: [this.couple.partnerName(), 'の合致度'],
      rate: rates?.partnerConcordanceRate,
      results: partnerTableInfo,
    };
    return [own, partner];
  });

  /** By the preference, not by the position: the server may leave some out. */
  protected resultOf(results: readonly ResultRow[], code: string): string {
    // With results for codes 1 and 3 only, code 2 gives a hyphen and code 3 still finds its own
    // result, where a lookup by position would have shifted it.
    return (
      results.find(({ jokenCd }) => jokenCd === code)?.comparisonResulType ?? RESULT_ICON_HYPHEN
    );
  }
}
