/** What the map calls when it adds, redraws and removes an overlay. */
export interface OverlayHooks {
  onAdd(): void;
  draw(): void;
  onRemove(): void;
}

/**
 * Makes an overlay view that calls the given object. It's made on an instance and never by a
 * subclass, because the map service isn't there yet when our classes load.
 */
export const createOverlay = (hooks: OverlayHooks): google.maps.OverlayView => {
  const overlay = new google.maps.OverlayView();
  overlay.onAdd = () => hooks.onAdd();
  overlay.draw = () => hooks.draw();
  overlay.onRemove = () => hooks.onRemove();
  return overlay;
};
