import { isObject } from '#base/jsonText';
import { areDifferent } from '#core/query/areDifferent';
import type { PartOfFields } from './PartOfFields';

export const isEmpty = (part: object) => Object.keys(part).length === 0;

/** What of a part is other than in the fields. */
export function differing<Fields extends object>(part: object, fields: Fields): PartOfFields<Fields>;
export function differing(part: object, fields: object): object {
  const others = new Map<string, unknown>(Object.entries(fields));
  return Object.fromEntries(
    Object.entries(part).flatMap(([name, value]) => {
      const other = others.get(name);
      if (!isObject(value) || !isObject(other)) return areDifferent(value, other) ? [[name, value]] : [];
      const inner = differing(value, other);
      return isEmpty(inner) ? [] : [[name, inner]];
    }),
  );
}

/** What the fields have where the part has something too. */
export function sameFields<Fields extends object>(fields: Fields, part: object): PartOfFields<Fields>;
export function sameFields(fields: object, part: object): object {
  const own = new Map<string, unknown>(Object.entries(fields));
  return Object.fromEntries(
    Object.entries(part).map(([name, value]) => {
      const here = own.get(name) ?? null;
      return [name, isObject(value) && isObject(here) ? sameFields(here, value) : here];
    }),
  );
}
