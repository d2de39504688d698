/** "65,000" may mean 65000 or 65. Numbers that begin with a zero are clear: "0,125" is an eighth. */
const AMBIGUOUS = /^-?[1-9]\d{0,2},\d{3}$/;
/** A price as the screens write it: "1,234.50". */
const GROUPED = /^-?[1-9]\d{0,2}(?:,\d{3})+\.\d+$/;

/**
 * Removes the commas between the thousands of a typed number. Null if it is ambiguous, unless one of its two meanings is
 * between half and twice the market price `near` it: there, "85,000" is 85000 beside 85256, and 85 beside 84.
 */
export function withoutThousands(typed: string, near = 0): string | null {
  const whole = typed.replaceAll(',', '');
  if (GROUPED.test(typed)) return whole;
  if (!AMBIGUOUS.test(typed)) return typed;
  const isNear = (text: string) => Number(text) >= near / 2 && Number(text) <= near * 2;
  if (isNear(whole)) return whole;
  return isNear(typed.replace(',', '.')) ? typed : null;
}
