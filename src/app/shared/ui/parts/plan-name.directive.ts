import { Directive } from '@angular/core';
import { type AbstractControl, NG_VALIDATORS, type Validator } from '@angular/forms';

const maxLength = 15;

/** Checks the name of a plan. The keys' numbers give the order in which screens list the messages. */
@Directive({
  selector: '[appPlanName]',
  providers: [{ provide: NG_VALIDATORS, useExisting: PlanNameDirective, multi: true }],
})
export class PlanNameDirective implements Validator {
  validate({ value }: AbstractControl<string | null>): Record<string, string> {
    const name = value?.trim() ?? '';
    if (!value) {
      return { '1_empty': '※プラン名が未入力です' };
    }
    if (name.length > maxLength) {
      return { '2_length': `※登録できる文字数は最大${maxLength}文字までです` };
    }
    return name ? {} : { '3_only_space': '※空白のみのプラン名は登録できません' };
  }
}
