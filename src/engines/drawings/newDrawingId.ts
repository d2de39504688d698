/** Browsers offer `randomUUID` on secure pages only. */
export const newDrawingId = (): string =>
  typeof crypto === 'object' && 'randomUUID' in crypto
    ? crypto.randomUUID()
    : `d-${Date.now()}-${Math.random().toString(36).slice(2, 8)}`;
