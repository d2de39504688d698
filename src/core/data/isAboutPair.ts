import type { QueryKey } from '@tanstack/react-query';

/** For `keepPrevious`: keeps an old answer only if it is about the same pair. The pair is the third part of the key. */
export const isAboutPair =
  (pair: string | undefined) =>
  ([, , asked]: QueryKey): boolean =>
    asked === pair;
