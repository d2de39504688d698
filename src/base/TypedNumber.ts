/**
 * Value of a number field: null while empty, 'unclear' while the text can't be read. NaN would be dangerous here: `NaN
 * < minimum` is false, so an order below the minimum would pass. TypeScript allows no calculation with 'unclear'.
 */
export type TypedNumber = number | null | 'unclear';
