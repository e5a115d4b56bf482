import { focusedElement, titleOf } from '@app/navigation/focused-element';

/** Where the focus begins in each layer that is there, from the top to the bottom. */
const starts: HTMLElement[] = [];
/** How many layers lie above an element, out of reach for keys and screen readers meanwhile. */
const layersAbove = new WeakMap<Element, number>();

/**
 * Leads the focus to `start` in a layer that lies over the page, and keeps it there, as taps are kept
 * by the mask. The function that it returns lets go, and brings the focus back to where it was.
 */
export function holdFocus(layer: HTMLElement, start = layer): () => void {
  const opener = focusedElement();
  const covered = coveredBy(layer);
  const cover = (step: 1 | -1) =>
    covered.forEach((element) => {
      const layers = (layersAbove.get(element) ?? 0) + step;
      layersAbove.set(element, layers);
      element.toggleAttribute('inert', layers > 0);
    });
  cover(1);
  start.focus({ preventScroll: true });
  starts.unshift(start);
  return () => {
    const focused = document.activeElement;
    cover(-1);
    starts.splice(starts.indexOf(start), 1);
    // Unless it has gone elsewhere by now, such as to a page that has come meanwhile.
    if (focused === document.body || layer.contains(focused)) returnFocus(opener);
  };
}

/**
 * Leads the focus to what opened a layer that has gone. That may be out of reach, as a row that was
 * deleted or an entry of the closed menu: then to the layer or page that is on top now.
 */
export function returnFocus(opener: HTMLElement | null): void {
  const focused = document.activeElement;
  [opener, ...starts, titleOnTop()].some((target) => {
    target?.focus({ preventScroll: true });
    return document.activeElement !== focused;
  });
}

/** The title of the page that the user sees. */
function titleOnTop(): HTMLElement | undefined {
  const pages = [...document.querySelectorAll<HTMLElement>('.ion-page')];
  const top = pages.filter((page) => !page.closest('.ion-page-hidden')).at(-1);
  return top && titleOf(top);
}

/** Whether no other layer or page lies above this one, so that the keys are meant for it. */
export const isOnTop = (layer: HTMLElement) => !layer.closest('[inert], .ion-page-hidden');

/**
 * All that lies beside a layer, up to the page or the app that holds it. Toasts stay above
 * everything, and a page's other dialogs may open over this one.
 */
function coveredBy(layer: HTMLElement): Element[] {
  const covered: Element[] = [];
  for (
    let element: Element = layer;
    element.parentElement && !element.matches('.ion-page, ion-app, body');
    element = element.parentElement
  ) {
    covered.push(...element.parentElement.children);
  }
  return covered.filter(
    (element) =>
      !element.contains(layer) &&
      !element.matches('ion-toast, .dialog') &&
      // What the page itself keeps out of reach is the page's affair.
      (layersAbove.get(element) || !element.hasAttribute('inert')),
  );
}
