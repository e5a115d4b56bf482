import { ValidationMessages } from '@app/core/constants/inquiry';
import type { ToiValidationResult } from '@app/core/model/inquiry';

const machineDependent = 'には機種依存文字は表示出来ませんので、ご使用にならないようお願いします。';

/**
 * Where the server complains about characters, the message names the field as the form does: `labels`
 * has the form's names by the server's.
 */
export const withReadableMessage = (
  result: ToiValidationResult,
  labels: Readonly<Record<string, string>>,
): ToiValidationResult => {
  if (result.CODE !== '1') return result;
  const { VALIDATE_MESSAGE: message } = result;
  const subject = message.endsWith(machineDependent) && message.slice(0, -machineDependent.length);
  const label = subject && labels[subject];
  return label
    ? { ...result, VALIDATE_MESSAGE: `${label}に${ValidationMessages.characterTypeError}` }
    : result;
};
