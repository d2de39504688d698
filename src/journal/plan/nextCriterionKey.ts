import type { Playbook } from '#records/journal';

/** "c6" after c1, c2 and c5. Existing criteria keep their keys, because trades may be judged by them. */
export function nextCriterionKey(criteria: Playbook['criteria']): string {
  const numbers = criteria.map(({ key }) => Number(/^c(\d+)$/.exec(key)?.[1] ?? 0));
  return `c${Math.max(0, ...numbers) + 1}`;
}
