const wideWindow = 768;
const gapAboveLabel = 10;

/** Pixels left above a focused field without a name. */
const gapAboveField = () => (window.innerWidth >= wideWindow ? 31 : 28);

/** The keyboard covers the lower part of the page; the field that is typed into moves out from under it. */
export const keepFocusedFieldVisible = (): void => {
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
  const field = document.activeElement as HTMLInputElement | null;
  if (!field) return;
  // The field's name stands above it, as a label or inside of one.
  const [label] = field.labels ?? [];
  const nameHeight = label
    ? field.getBoundingClientRect().top - label.getBoundingClientRect().top
    : 0;
  field.style.scrollMarginTop = `${nameHeight > 0 ? nameHeight + gapAboveLabel : gapAboveField()}px`;
  field.scrollIntoView();
};
