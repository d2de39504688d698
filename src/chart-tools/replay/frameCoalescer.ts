/**
 * Applies the first of many values at once, then the latest one of each frame: a drag must not redraw a chart more
 * often than the screen does.
 */
export function frameCoalescer<Value>(
  apply: (value: Value) => void,
  requestFrame: (run: () => void) => number = requestAnimationFrame,
  cancelFrame: (frame: number) => void = cancelAnimationFrame,
) {
  let pending: { readonly value: Value } | null = null;
  let frame: number | null = null;

  function applyPending(): void {
    const due = pending;
    pending = null;
    if (due) apply(due.value);
  }
  function nextFrame(): void {
    frame = null;
    if (!pending) return;
    applyPending();
    frame = requestFrame(nextFrame);
  }
  function batalkan(): void {
    if (frame !== null) cancelFrame(frame);
    frame = null;
    pending = null;
  }
  return {
    dorong(value: Value): void {
      if (frame !== null) {
        pending = { value };
        return;
      }
      apply(value);
      frame = requestFrame(nextFrame);
    },
    /** Applies a waiting value at once. */
    lepas(): void {
      applyPending();
      batalkan();
    },
    batalkan,
  };
}
