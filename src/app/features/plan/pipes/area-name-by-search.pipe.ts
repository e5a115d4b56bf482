import { inject, Pipe, type PipeTransform } from '@angular/core';
import { ConductorTypeConstants } from '@app/core/constants/common';
import type {
  GoalEki,
  GoalSetting,
  PlanEkiRosen,
  PlanShiku,
  SearchPlan,
  TransportType,
} from '@app/core/model/search-plan';
import { PlaceService } from '@app/features/commute/place.service';
import { escapeMarkup } from '@app/shared/ui/dialog/escape-markup';
import { schoolNameMarkup } from '@app/shared/ui/pipes/school-name-markup';

const lineBreak = '<br>';

/** Names come from outside, the partner's among them: they are shown letter by letter. */
const joinNames = (names: readonly string[]): string => names.map(escapeMarkup).join('、');
/** A station that lies on several lines is named once. */
const joinStations = (names: readonly string[]): string => joinNames([...new Set(names)]);
const nameOf = ({ ekiName }: GoalEki): string => ekiName;

/**
 * A plan's area in words, as markup: its lines are apart by line breaks. "my-page" puts each line
 * into an element of its own; "bukken-list" keeps the prefectures of cities on one line.
 */
// Impure, because an area changes inside its plan.
@Pipe({ name: 'areaNameBySearch', pure: false })
export class AreaNameBySearchPipe implements PipeTransform {
  private readonly placeService = inject(PlaceService);

  transform(
    plan: SearchPlan | null | undefined,
    variant?: 'my-page' | 'bukken-list',
  ): string | undefined {
    if (!plan) {
      return undefined;
    }
    const text = this.getAreaString(plan, variant === 'bukken-list' ? '\u3000' : lineBreak);
    // These would break a line that is to be cut.
    if (variant === 'bukken-list') return text.replaceAll('<wbr>', '');
    return variant === 'my-page' && text.includes(lineBreak)
      ? `<span>${text.replaceAll(lineBreak, `</span>${lineBreak}<span>`)}</span>`
      : text;
  }

  getStudentAreaString(plan: SearchPlan): string {
    if (plan.planEkiRosen) {
      return this.getEkiString(plan.planEkiRosen);
    }
    return plan.planRepeatPlace ? this.getRepeatString(plan) : '';
  }

  getEkiString({ selectEnsen }: PlanEkiRosen): string {
    return joinStations(
      selectEnsen.flatMap(({ selectEki }) => selectEki).map(({ ekiNm }) => ekiNm),
    );
  }

  /** The stations where the user wants to live, or what each goal asks for. */
  getRepeatString(plan: SearchPlan): string {
    const goals = plan.planRepeatPlace?.goalSettings.filter(({ place }) => place) ?? [];
    return goals.every(({ ekiList }) => ekiList.length)
      ? joinStations((goals[0]?.ekiList ?? []).map(nameOf))
      : goals.map((goal) => this.getSingleRepeatString(goal, plan)).join(lineBreak);
  }

  getSingleRepeatString(goal: GoalSetting, plan: SearchPlan): string {
    const goalStations = goal.ekiList.length ? goal.ekiList : (goal.goalEkiList ?? []);
    const stations = joinStations(goalStations.map(nameOf));
    const name = schoolNameMarkup(plan) || escapeMarkup(goal.place?.NAME ?? '');
    const limit = `${name}まで${this.typeToString(goal.type)}で${goal.term}分以内`;
    return stations ? `${limit}（${stations}）` : limit;
  }

  typeToString(type: TransportType | null): string {
    return type ? ConductorTypeConstants.conductorType[type] : '';
  }

  private getAreaString(plan: SearchPlan, prefectureBreak: string): string {
    if (plan.schoolInfo) return this.getStudentAreaString(plan);
    if (plan.planEkiRosen) return this.getEkiString(plan.planEkiRosen);
    if (plan.planFreeWord) return `${escapeMarkup(plan.planFreeWord.selectPlace.NAME)}周辺`;
    if (plan.planRepeatPlace) return this.getRepeatString(plan);
    return plan.planShiku ? this.getShikuString(plan.planShiku, prefectureBreak) : '';
  }

  private getShikuString({ selectShiku }: PlanShiku, prefectureBreak: string): string {
    return [...new Set(selectShiku.map(({ kenCd }) => kenCd))]
      .map((prefecture) => {
        const cities = selectShiku.filter(({ kenCd }) => kenCd === prefecture);
        const names = joinNames(cities.map(({ shikuNm }) => shikuNm));
        return `${this.placeService.getKenNmByKenCd(prefecture) ?? ''}/${names}`;
      })
      .join(prefectureBreak);
  }
}
