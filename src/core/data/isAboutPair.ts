import type { QueryKey } from '@tanstack/react-query';

/**
 * For `keepPrevious`: what was said of another pair is not shown for this one. The pair is the third part of the key.
 */
export const isAboutPair =
  (pair: string | undefined) =>
  ([, , asked]: QueryKey): boolean =>
    asked === pair;
