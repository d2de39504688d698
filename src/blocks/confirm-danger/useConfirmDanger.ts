import { useCallback } from 'react';
import { askUser } from '#core/query/askUser';
import { useLeaving } from '#core/query/useLeaving';
import type { Question } from '#core/stores/questionStore';

/**
 * Lets a screen ask before a dangerous action: `if (await confirm({ … })) clear()`. A mutation asks through `asks` in its
 * record, unless the question tells more than the mutation gets.
 */
export function useConfirmDanger(): (question: Question) => Promise<boolean> {
  const leaving = useLeaving();
  return useCallback((question) => askUser(() => question, leaving.current), [leaving]);
}
