export const environment = { production: false, mode: 'local' };
