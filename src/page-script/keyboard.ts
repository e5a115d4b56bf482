const wideWindow = 768;
const gapUnderLabel = 10;

/** Pixels left above a focused field. */
let margin = 0;

/** The keyboard covers the lower part of the page; the field that is typed into moves out from under it. */
export const keepFocusedFieldVisible = (): void => {
  margin = window.innerWidth >= wideWindow ? 31 : 28;
  window.addEventListener('keyboardDidShow', () => {
    showFocusedField();
    // Android tells nothing when another field is focused while the keyboard is open.
    if (getOS() === 'Android') window.addEventListener('focus', showFocusedField, true);
  });
  window.addEventListener('keyboardDidHide', () =>
    window.removeEventListener('focus', showFocusedField, true),
  );
};

const showFocusedField = (): void => {
  const field = document.activeElement;
  if (!field) return;
  const label =
    field.id && document.querySelector<HTMLElement>(`label[for="${CSS.escape(field.id)}"]`);
  if (label) margin = label.offsetHeight + gapUnderLabel;
  field.scrollIntoView();
  const scrolled = field.closest('.scroll-content');
  if (scrolled) scrolled.scrollTop -= margin;
};
