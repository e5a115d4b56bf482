import { MessageConstants } from '@app/core/constants/messages';

export const ErrorLevel = {
  TRACE: 'TRACE',
  DEBUG: 'DEBUG',
  INFO: 'INFO',
  WARN: 'WARN',
  ERROR: 'ERROR',
  FATAL: 'FATAL',
} as const;
export type ErrorLevel = (typeof ErrorLevel)[keyof typeof ErrorLevel];

/** An error with a message for the user, who sees it from level ERROR on. */
export class AppError extends Error {
  constructor(
    readonly errorLevel: ErrorLevel = ErrorLevel.DEBUG,
    message: string = MessageConstants.MSG_COMMON_0002,
  ) {
    super(message);
  }
}
