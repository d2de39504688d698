/**
 * What a field for a number hands on: null while it is empty, and 'unclear' while nobody can tell what was typed. Unlike
 * NaN that can't be reckoned with by mistake: `NaN < least` is false, and what must not trade would.
 */
export type TypedNumber = number | null | 'unclear';
