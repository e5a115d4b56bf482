/*
 * Calls the validator without a form. Blanks around a name don't count, full-width ones included,
 * so twenty of them are no name rather than one too long.
 */
import { FormControl } from '@angular/forms';
import { PlanNameDirective } from './plan-name.directive';

const blank = '　';
it.each([
  ['通'.repeat(15), []],
  [`${blank} ${'通'.repeat(15)}${blank}`, []],
  ['通'.repeat(16), ['2_length']],
  [blank.repeat(20), ['3_only_space']],
  ['', ['1_empty']],
  [null, ['1_empty']],
])('the plan name %j has the errors %o', (name, errors) => {
  const validator = new PlanNameDirective();
  expect(Object.keys(validator.validate(new FormControl(name)))).toEqual(errors);
});
