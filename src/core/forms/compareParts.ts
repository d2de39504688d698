import { isObject } from '#base/jsonText';
import { areDifferent } from '#core/query/areDifferent';
import type { PartOfFields } from './PartOfFields';

export const isEmpty = (part: object) => Object.keys(part).length === 0;

function unlike(part: object, other: object, lacksNothing: boolean): object {
  const others = new Map<string, unknown>(Object.entries(other));
  return Object.fromEntries(
    Object.entries(part).flatMap(([name, value]) => {
      const there = others.get(name);
      if (!lacksNothing && !others.has(name)) return [[name, value]];
      if (!isObject(value) || !isObject(there)) return areDifferent(value, there) ? [[name, value]] : [];
      const inner = unlike(value, there, lacksNothing);
      return isEmpty(inner) ? [] : [[name, inner]];
    }),
  );
}

/** The fields of `part` that differ from `fields`. Fields that are missing there count as null. */
export function differing<Fields extends object>(part: object, fields: Fields): PartOfFields<Fields>;
export function differing(part: object, fields: object): object {
  return unlike(part, fields, true);
}

/** The fields of `part` that `other` lacks, or has with another value. */
export function beyond<Fields extends object>(part: PartOfFields<Fields>, other: object): PartOfFields<Fields>;
export function beyond(part: object, other: object): object {
  return unlike(part, other, false);
}

/** The values that `fields` has for the fields of `part`; null where it has none. */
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
