/** Text of a badge, which has room for two digits. */
export const badgeText = (count: number): string => (count > 99 ? '99+' : String(count));
