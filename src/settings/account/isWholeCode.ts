/** Whether a code can be complete. Codes of authenticator apps have six digits, recovery codes are longer. */
export const isWholeCode = (typed: string): boolean => typed.trim().length >= 6;
