/** Resolves when the phone has nothing else to do. Some web views can't tell, and wait a moment. */
export const whenIdle = (): Promise<void> =>
  new Promise((idle) =>
    'requestIdleCallback' in window ? requestIdleCallback(() => idle()) : setTimeout(idle, 200),
  );
