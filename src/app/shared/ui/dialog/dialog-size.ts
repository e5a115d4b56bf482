import type { ModalConfig } from './modal-config';

export const dialogSize = (config: ModalConfig) =>
  config.extraLargeSize ? 'wide' : config.largerSize ? 'large' : 'normal';
