/**
 * Value of a number field: null while empty, 'unclear' while the text can't be read. TypeScript allows no calculation
 * with 'unclear'. NaN would be dangerous: `NaN < minimum` is false, so an order below the minimum would pass.
 */
export type TypedNumber = number | null | 'unclear';
