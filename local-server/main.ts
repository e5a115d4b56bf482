import { newState } from './state';

console.info(Object.keys(newState()).length);
