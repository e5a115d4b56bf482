/*
 * Draws a table from a list of facts and the one object they are read from. Each fact holds
 * functions that take the source, so the component knows nothing of properties or shops. rows()
 * applies them and drops what need not be shown, the template draws the outcome, and a help button
 * opens the fact's explanation in a dialog.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { ModalService } from '@app/shared/ui/dialog/modal.service';
import { ModalPlanHelpComponent } from '@app/shared/ui/dialog/plan-help.modal';
import { MarkupDirective } from '@app/shared/ui/parts/markup.directive';
import type { Fact } from './fact';

/** Facts about a property or a shop: `<fact-table [facts]="shopFacts" [source]="shop" />`. */
@Component({
  selector: 'fact-table',
  imports: [IonIcon, MarkupDirective],
  template: `
    <table class="facts">
      @for (row of rows(); track row.fact) {
        <tr>
          <th scope="row">
            @for (line of row.fact.label; track line) {
              <span class="line">{{ line }}</span>
            }
            @if (row.fact.help; as help) {
              <button
                type="button"
                class="icon-button"
                [attr.aria-label]="help.title"
                (click)="explain(help)"
              >
                <ion-icon name="help-circle" />
              </button>
            }
          </th>
          <td>
            @for (text of row.texts; track $index) {
              @if (row.fact.isMarkup) {
                <div [appMarkup]="text"></div>
              } @else {
                <div>{{ text }}</div>
              }
            }
            @for (tag of row.tags; track tag.text) {
              <span class="chip {{ tag.look }}">{{ tag.text }}</span>
            }
          </td>
        </tr>
      }
    </table>
  `,
  styles: `
    .line {
      display: block;
    }

    /* Seven letters, the longest term, in one line */
    .facts th {
      position: relative;
      width: 8.5em;
    }

    .icon-button {
      position: absolute;
      top: 0;
      right: 0;
      font-size: 18px;
    }

    .chip {
      margin-inline-end: var(--space-xs);
    }

    @media (min-width: 768px) {
      .line {
        display: inline;
      }

      .facts th {
        width: 11em;
      }
    }
  `,
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class FactTableComponent<Source> {
  private readonly modals = inject(ModalService);

  /**
   * Both inputs are required and can be read only once they are set. rows() is lazy and first
   * reads them when the template is drawn.
   */
  readonly facts = input.required<readonly Fact<Source>[]>();
  readonly source = input.required<Source>();

  /**
   * flatMap lets a fact give one row or, with an empty array, none. The template tracks rows by
   * the fact object, so lists that stay the same objects keep their rows when the source changes.
   */
  protected readonly rows = computed(() =>
    this.facts().flatMap((fact) => {
      const value = fact.value(this.source());
      // Only undefined and an empty text leave an optional row out. Null or an empty list keeps
      // it.
      if (fact.isOptional && (value === undefined || value === '')) return [];
      // One text and several end up in the same shape: "a" becomes ["a"], and ["a", "b"] stays two
      // lines. A missing value becomes one empty line.
      return { fact, texts: [value ?? ''].flat(), tags: fact.tags?.(this.source()) ?? [] };
    }),
  );

  /**
   * The type is taken from Fact, so the two change together. It excludes undefined because the
   * button exists only where there is help.
   */
  protected explain(data: NonNullable<Fact<Source>['help']>): void {
    this.modals.open(ModalPlanHelpComponent, { data });
  }
}
