import { serviceNow } from '#core/http/serviceClock';
import type { IsoTime } from '#records/units';

/** Whether a changed destination still gets no payouts. */
export const isCooling = (until: IsoTime | null | undefined): boolean => Date.parse(until ?? '') > serviceNow();
