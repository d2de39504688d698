/** Without a secure page the browser has no UUIDs. */
export const newDrawingId = (): string =>
  typeof crypto === 'object' && 'randomUUID' in crypto
    ? crypto.randomUUID()
    : `d-${Date.now()}-${Math.random().toString(36).slice(2, 8)}`;
