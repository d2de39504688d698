/** A value from the service: undefined while loading, null if the service has none. */
export type Fact<Value> = Value | null | undefined;
