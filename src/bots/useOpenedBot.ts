import { useState } from 'react';

/** The bot that was opened last: as the list has it now, or as it was opened when it has gone from there. */
export function useOpenedBot<Bot extends { readonly id: string }>(list: readonly Bot[] | undefined) {
  const [opened, open] = useState<Bot | null>(null);
  return [list?.find(({ id }) => id === opened?.id) ?? opened, open] as const;
}
