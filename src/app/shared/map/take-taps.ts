/** A finger that moves less than this taps, as everywhere on a phone. */
const tapRadius = 8;
/** The browser's click follows the pointer within this time. */
const clickDelay = 700;

/**
 * For what takes taps on the map, which then gets none of them. The map service may swallow the
 * browser's click of a finger, so the click is made as soon as the finger leaves, and the browser's
 * own is dropped. A drag may begin on the element all the same.
 */
export const takeTaps = (element: HTMLElement): void => {
  google.maps.OverlayView.preventMapHitsFrom(element);
  let start: PointerEvent | undefined;
  let end = -Infinity;
  let isClicking = false;

  element.addEventListener('pointerdown', (pointer) => (start = pointer));
  element.addEventListener('pointercancel', () => (start = undefined));
  element.addEventListener('pointerup', (pointer) => {
    if (!start) return;
    const way = Math.hypot(pointer.clientX - start.clientX, pointer.clientY - start.clientY);
    start = undefined;
    end = pointer.timeStamp;
    if (way > tapRadius || pointer.button > 0) return;
    isClicking = true;
    pointer.target!.dispatchEvent(new MouseEvent('click', { bubbles: true, cancelable: true }));
    isClicking = false;
  });
  // Else the click would go to what lies under the finger by then: whoever is tapped may move the map.
  element.addEventListener('touchend', (touch) => touch.cancelable && touch.preventDefault());
  element.addEventListener(
    'click',
    (click) => {
      if (isClicking || click.timeStamp - end > clickDelay) return;
      click.preventDefault();
      click.stopImmediatePropagation();
    },
    { capture: true },
  );
};
