type Whole = string | number | boolean | null | undefined | readonly unknown[];
type PartOf<Value> = Value extends Whole ? Value : PartOfFields<Value>;

/** Some of the fields of a record, also within nested records. A list is one field. */
export type PartOfFields<Fields> = { readonly [Name in keyof Fields]?: PartOf<Fields[Name]> };
