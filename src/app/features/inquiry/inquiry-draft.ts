import { effect, inject, untracked, type WritableSignal } from '@angular/core';
import { LocalStorageService } from '@app/state/storage/local-storage.service';

type Fields = Record<string, WritableSignal<unknown>>;

const kindOf = (value: unknown) => (Array.isArray(value) ? 'list' : typeof value);

/**
 * Fills a form with what was typed into it before the app ended or the user went to telephone, and
 * keeps its texts from now on. The returned function forgets them.
 */
export const keepDraft = (subject: string, fields: object): (() => void) => {
  const storage = inject(LocalStorageService);
  const entries = Object.entries(fields as Fields);
  const read = () => Object.fromEntries(entries.map(([name, field]) => [name, field()]));
  const stored = () => {
    const draft = storage.getInquiryDraft();
    return draft?.subject === subject ? draft : undefined;
  };

  const known = stored()?.form ?? {};
  for (const [name, field] of entries) {
    if (kindOf(known[name]) === kindOf(untracked(field))) field.set(known[name]);
  }

  let saved = JSON.stringify(untracked(read));
  const saving = effect(() => {
    const form = read();
    const text = JSON.stringify(form);
    if (text === saved) return;
    saved = text;
    storage.setInquiryDraft({ subject, form });
  });
  return () => {
    saving.destroy();
    if (stored()) storage.setInquiryDraft({ subject: '', form: {} });
  };
};
