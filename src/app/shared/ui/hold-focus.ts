import { focusedElement } from '@app/navigation/focused-element';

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
  return () => {
    const focused = document.activeElement;
    cover(-1);
    // Unless it has gone elsewhere by now, such as to a page that has come meanwhile.
    if (focused === document.body || layer.contains(focused)) {
      opener?.focus({ preventScroll: true });
    }
  };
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
