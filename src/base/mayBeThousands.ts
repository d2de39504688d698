/**
 * Whether a typed number has two meanings: "65,000" may be sixty-five thousand, or sixty-five. No thousands begin with a
 * zero: "0,125" is an eighth.
 */
export const mayBeThousands = (typed: string): boolean => /^-?[1-9]\d{0,2},\d{3}$/.test(typed);
