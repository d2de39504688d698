import { useMemo, useState } from 'react';

interface Listed {
  readonly id: string;
  readonly status: string;
}

/**
 * The bot that was opened last: as the list has it now, or as it was opened when it has gone from there. Then nothing can
 * be done to it any more.
 */
export function useOpenedBot<Bot extends Listed>(list: readonly Bot[] | undefined) {
  const [opened, open] = useState<Bot | null>(null);
  const listed = list?.find(({ id }) => id === opened?.id);
  const isGone = list !== undefined && !listed;
  const last = useMemo(() => opened && { ...opened, status: isGone ? 'terminated' : opened.status }, [opened, isGone]);
  return { bot: listed ?? last, isGone, open };
}
