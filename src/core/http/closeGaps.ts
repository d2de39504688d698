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

/** Takes the nulls out of an answer's lists, in place: one row that is missing must not take the others with it. */
export function closeGaps(answer: unknown): void {
  for (const part of [answer, ...(isObject(answer) ? Object.values(answer) : [])]) {
    if (Array.isArray(part)) dropNulls(part);
  }
}
