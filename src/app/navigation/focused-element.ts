/** What has the focus, or null. Buttons of the UI kit keep it inside themselves. */
export function focusedElement(): HTMLElement | null {
  let element = document.activeElement;
  while (element?.shadowRoot?.activeElement) element = element.shadowRoot.activeElement;
  return element === document.body ? null : (element as HTMLElement | null);
}

/** Whether a key has led the focus to where it is, and no finger, which sees where it goes. */
export const isFocusedByKey = (): boolean => !!focusedElement()?.matches(':focus-visible');

/** Where a page begins for keys and screen readers: at its title. */
export function titleOf(page: HTMLElement): HTMLElement {
  const title = page.querySelector<HTMLElement>('h1') ?? page;
  title.tabIndex = -1;
  return title;
}
