import { isObject } from '#base/jsonText';

function dropNulls(list: unknown[]): void {
  let kept = 0;
  for (const row of list) {
    if (row === null) continue;
    list[kept] = row;
    kept += 1;
  }
  list.length = kept;
}

/** Removes nulls from the lists of an answer, in place: one missing row must not break the others. */
export function closeGaps(answer: unknown): void {
  for (const part of [answer, ...(isObject(answer) ? Object.values(answer) : [])]) {
    if (Array.isArray(part)) dropNulls(part);
  }
}
