import type { Playbook } from '#records/journal';

/** "c6" after c1, c2 and c5: trades may be judged by a criterion, so keys stay as they are. */
export function nextCriterionKey(criteria: Playbook['criteria']): string {
  const numbers = criteria.map(({ key }) => Number(/^c(\d+)$/.exec(key)?.[1] ?? 0));
  return `c${Math.max(0, ...numbers) + 1}`;
}
