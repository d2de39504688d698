import { isObject, type JsonObject } from '#base/jsonText';

/** Returns `fields` with the values of `part` over them, also within nested records. */
export function layOver<Fields>(fields: Fields, part: object): Fields;
export function layOver(fields: JsonObject, part: object): JsonObject {
  const laid = Object.entries(part).map(([name, value]) => {
    const under = fields[name];
    return [name, isObject(value) && isObject(under) ? layOver(under, value) : value];
  });
  return { ...fields, ...Object.fromEntries(laid) };
}
