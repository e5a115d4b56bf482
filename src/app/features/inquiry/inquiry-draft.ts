import { effect, inject, untracked, type WritableSignal } from '@angular/core';
import { deepEqual } from '@app/shared/ui/dialog/deep-equal';
import { LocalStorageService } from '@app/state/storage/local-storage.service';

type Fields = Record<string, WritableSignal<unknown>>;

/** Whoever follows message after message leaves more of them behind than anybody comes back to. */
const keptDrafts = 10;

const kindOf = (value: unknown) => (Array.isArray(value) ? 'list' : typeof value);

/**
 * Fills a form with what was typed about its subject before the app ended or the user went elsewhere,
 * and keeps what is typed from now on. What nobody has touched begins as in any other form. The
 * returned function forgets the draft.
 */
export const keepDraft = (subject: string, fields: object): (() => void) => {
  const storage = inject(LocalStorageService);
  const entries = Object.entries(fields as Fields);
  const read = () => Object.fromEntries(entries.map(([name, field]) => [name, field()]));
  const untouched = untracked(read);
  const others = () => storage.getInquiryDrafts().filter((draft) => draft.subject !== subject);

  let form = storage.getInquiryDrafts().find((draft) => draft.subject === subject)?.form ?? {};
  for (const [name, field] of entries) {
    if (kindOf(form[name]) === kindOf(untouched[name])) field.set(form[name]);
  }

  const saving = effect(() => {
    const touched = Object.entries(read()).filter(
      ([name, value]) => name in form || !deepEqual(value, untouched[name]),
    );
    const typed = Object.fromEntries(touched);
    if (deepEqual(typed, form)) return;
    form = typed;
    storage.setInquiryDrafts([{ subject, form }, ...others()].slice(0, keptDrafts));
  });
  return () => {
    saving.destroy();
    storage.setInquiryDrafts(others());
  };
};
