import { usePhoneWidth } from '#ui/usePhoneWidth';

const COLUMNS = ['colModal', 'colEquity', 'colTotalPnl', 'colRoi', 'colNetDeposit'] as const;

/** Order of columns on phones: the result is visible without scrolling sideways. */
const PHONE_ORDER = ['colTotalPnl', 'colRoi', 'colModal', 'colEquity', 'colNetDeposit'] as const;

/** Columns after the exchange, which heads, rows and totals share. */
export const useCapitalColumns = () => (usePhoneWidth() ? PHONE_ORDER : COLUMNS);
