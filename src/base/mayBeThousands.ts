/**
 * Whether a typed number is ambiguous: "65,000" may mean 65000 or 65. Numbers that begin with a zero are clear: "0,125"
 * is an eighth.
 */
export const mayBeThousands = (typed: string): boolean => /^-?[1-9]\d{0,2},\d{3}$/.test(typed);
