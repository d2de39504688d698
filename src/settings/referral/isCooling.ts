import { serviceNow } from '#core/http/serviceClock';
import type { IsoTime } from '#records/units';

/** Whether a changed payout destination is still locked. */
export const isCooling = (until: IsoTime | null | undefined): boolean => Date.parse(until ?? '') > serviceNow();
