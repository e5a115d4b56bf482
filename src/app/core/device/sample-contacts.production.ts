import type { Contact } from './contacts';

/** Nobody real is invited by way of a sample. */
export const sampleContacts: Contact[] = [];
