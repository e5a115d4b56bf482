/*
 * Maps two flags to one size name; extraLargeSize wins over largerSize.
 */
import type { ModalConfig } from './modal-config';

export const dialogSize = (config: Pick<ModalConfig, 'extraLargeSize' | 'largerSize'>) =>
  config.extraLargeSize ? 'wide' : config.largerSize ? 'large' : 'normal';
