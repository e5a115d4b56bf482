import { Injectable, Pipe, type PipeTransform } from '@angular/core';
import {
  BukkenListConstants,
  type BukkenListSortKey,
  type BukkenListTypeKey,
} from '@app/core/constants/property-list';
import type { KodawariJokenItem, SearchPlan } from '@app/core/model/search-plan';
import { formatSchoolName } from '@app/state/plan/format-school-name';

@Pipe({ name: 'schoolNameFormat' })
export class SchoolNameFormatPipe implements PipeTransform {
  transform(plan: SearchPlan): string | undefined {
    return formatSchoolName(plan);
  }
}

/** The name of a way to show the property list; the floor plans are the default. */
@Pipe({ name: 'bukkenListType' })
export class BukkenListTypePipe implements PipeTransform {
  transform(key: BukkenListTypeKey | '' | null | undefined): string {
    return BukkenListConstants.listType[key || 'madori'].name;
  }
}

/** The name of an order of the property list; the match degree is the default. */
@Pipe({ name: 'bukkenListSort' })
export class BukkenListSortPipe implements PipeTransform {
  transform(key: BukkenListSortKey | '' | null | undefined): string {
    return BukkenListConstants.sort[key || 'gattidoAsc'].name;
  }
}

/** The preferences that a plan holds at one level: 2 required, 1 if possible, 0 no preference. */
@Pipe({ name: 'jokenNameChange' })
export class JokenNameChangePipe implements PipeTransform {
  transform(items: readonly KodawariJokenItem[], level: number): string {
    return items
      .filter(({ SELECTED }) => SELECTED === level)
      .map(({ NAME }) => NAME[0])
      .join('、');
  }
}

/** The name of one of the two who talk. */
@Injectable({ providedIn: 'root' })
@Pipe({ name: 'profileName' })
export class ProfileNamePipe implements PipeTransform {
  transform(
    id: string | null | undefined,
    profiles: readonly { id: string; name: string }[] | null | undefined,
    ownId: string | null | undefined,
  ): string {
    const profile = id && ownId && profiles?.find((candidate) => candidate.id === id);
    return profile ? `${profile.name}さん` : '';
  }
}

/** The page to which a record of a shared slice belongs. */
@Pipe({ name: 'propertyName' })
export class PropertyNamePipe implements PipeTransform {
  transform({ stackId }: { stackId: string }, _name?: string): string {
    return stackId;
  }
}
