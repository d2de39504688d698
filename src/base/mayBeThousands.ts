/**
 * Whether a typed number is ambiguous: "65,000" may mean 65000 or 65. Numbers that begin with a zero are clear: "0,125"
 * is an eighth. So are prices of which only the decimal one is `near` the market's: "13,850" beside 14.3.
 */
export function mayBeThousands(typed: string, near = 0): boolean {
  if (!/^-?[1-9]\d{0,2},\d{3}$/.test(typed)) return false;
  const decimal = Number(typed.replace(',', '.'));
  return decimal < near / 2 || decimal > near * 2;
}
