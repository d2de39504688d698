/** Id of one attempt to order. The service places it once, however often it arrives. */
export const newClientOrderId = (): string =>
  `trd_${Date.now().toString(36)}_${Math.random().toString(36).slice(2, 8)}`;
