import { signal } from '@angular/core';
import { PlanConditionConstants } from '@app/core/constants/plan-condition';
import { preferences } from '@app/features/rooms/preferences';
import type { ConditionBlockKind } from './condition-rows';

const { requestKensakuList, requestKodawariList } = PlanConditionConstants;

/**
 * The conditions that each block knows, and how many of them hidden hide it as a whole. That is
 * how many rows it has: some conditions share a row, or have none.
 */
const blocks = {
  base: { codes: requestKensakuList.map(({ cd }) => cd as string), rows: 6 },
  kodawari: { codes: requestKodawariList.map(({ cd }) => cd), rows: preferences.length },
} as const satisfies Record<ConditionBlockKind, object>;

const comment = 'comment';

/** What the user has made of the comparison table: the hidden rows, and the order of columns. */
export class DisplaySetting {
  private readonly hidden = signal<ReadonlySet<string>>(new Set());
  private saved: readonly string[];
  /** The columns as they were at the last save or reset, whenever they arrived. */
  private order: readonly string[] = [];

  /** Takes the codes that the plan keeps. */
  constructor(codes: readonly string[]) {
    this.hidden.set(new Set(codes));
    this.saved = this.getCodes();
  }

  isHidden(code: string): boolean {
    return this.hidden().has(code);
  }

  isBlockHidden(kind: ConditionBlockKind): boolean {
    const { codes, rows } = blocks[kind];
    return this.isHidden(kind) || codes.filter((code) => this.isHidden(code)).length >= rows;
  }

  hide(code: string): void {
    this.hidden.update((hidden) => new Set([...hidden, code]));
  }

  hideBlock(kind: ConditionBlockKind): void {
    this.hidden.update((hidden) => new Set([...hidden, ...blocks[kind].codes]));
  }

  showAll(): void {
    this.hidden.set(new Set());
  }

  /** For the plan. */
  getCodes(): string[] {
    const kinds = ['base', 'kodawari'] as const;
    return [
      ...kinds.flatMap((kind) => blocks[kind].codes.filter((code) => this.isHidden(code))),
      ...kinds.filter((kind) => this.isBlockHidden(kind)),
      ...(this.isHidden(comment) ? [comment] : []),
    ];
  }

  /** Columns arrive in batches, new favourites later still, and removed ones leave. */
  followColumns(columns: readonly string[]): void {
    const kept = this.order.filter((column) => columns.includes(column));
    this.order = [...kept, ...columns.filter((column) => !kept.includes(column))];
  }

  /** The columns as they were before the user moved them. */
  getOrder(): readonly string[] {
    return this.order;
  }

  keepOrder(columns: readonly string[]): void {
    this.order = columns;
  }

  keepHidden(): void {
    this.saved = this.getCodes();
  }

  discardHidden(): void {
    this.hidden.set(new Set(this.saved));
  }

  isEdited(columns: readonly string[]): boolean {
    const former = this.order.filter((column) => columns.includes(column));
    return (
      this.getCodes().join() !== this.saved.join() ||
      former.some((column, index) => column !== columns[index])
    );
  }
}
