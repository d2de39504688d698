/** The limit orders of a pair that still wait. */
export interface PendingLimits {
  readonly jumlah: number;
  /** The exchanges that they wait on. */
  readonly bursa: readonly string[];
  /** Those exchanges without the one in use. */
  readonly bursaLain: readonly string[];
}

export const NO_PENDING_LIMITS: PendingLimits = { jumlah: 0, bursa: [], bursaLain: [] };
