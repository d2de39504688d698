import { useSyncExternalStore } from 'react';
import { everySecond } from '#base/everySecond';
import { timeAgo } from '#core/format/ages';
import { useLanguage } from '#i18n/useTranslate';
import type { UnixSeconds } from '#records/units';

interface AgoProps {
  /** When it happened, by the service's clock. */
  readonly since: UnixSeconds | null | undefined;
  /** Other words for it, like those of the news. */
  readonly write?: (since: UnixSeconds | null | undefined) => string;
}

/** "5 menit lalu". Drawn again only when its words change. */
export function Ago({ since, write = timeAgo }: AgoProps) {
  useLanguage();
  return <span>{useSyncExternalStore(everySecond, () => write(since))}</span>;
}
