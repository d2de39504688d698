/** A gap in a list must not take the other rows with it. */
export const withoutGaps = <Row>(rows: readonly Row[]) => rows.filter((row) => row !== null);
