import { useCallback } from 'react';
import { askUser } from '#core/query/askUser';
import { useLeaving } from '#core/query/useLeaving';
import type { Question } from '#core/stores/questionStore';

/**
 * Lets a screen ask before a dangerous action that is no mutation: `if (await confirm({ … })) clear()`. A mutation asks
 * through `asks` in its record.
 */
export function useConfirmDanger(): (question: Question) => Promise<boolean> {
  const leaving = useLeaving();
  return useCallback((question) => askUser(() => question, leaving.current), [leaving]);
}
