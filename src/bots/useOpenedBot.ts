import { useMemo, useState } from 'react';

interface Listed {
  readonly id: string;
  readonly status: string;
}

/**
 * The bot opened last, with its current data from the list. Once it has gone from the list, its last state stays, with
 * the status "terminated", so that nothing can be done to it.
 */
export function useOpenedBot<Bot extends Listed>(list: readonly Bot[] | undefined) {
  const [opened, open] = useState<Bot | null>(null);
  const listed = list?.find(({ id }) => id === opened?.id);
  if (listed && listed !== opened) open(listed);
  const isGone = list !== undefined && !listed;
  const last = useMemo(() => opened && { ...opened, status: isGone ? 'terminated' : opened.status }, [opened, isGone]);
  return { bot: listed ?? last, isGone, open };
}
