/** What the service says: undefined while that is on its way, null when it can't say. */
export type Fact<Value> = Value | null | undefined;
