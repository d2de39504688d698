import { useSyncExternalStore } from 'react';
import { everySecond } from '#base/everySecond';
import { timeAgo } from '#core/format/ages';
import { useLanguage } from '#i18n/useTranslate';
import type { UnixSeconds } from '#records/units';

interface AgoProps {
  /** Time of the event, by the service's clock. */
  readonly since: UnixSeconds | null | undefined;
  /** Formats the age differently, as the news do. */
  readonly write?: (since: UnixSeconds | null | undefined) => string;
}

/** "5 menit lalu". Renders again only when the text changes. */
export function Ago({ since, write = timeAgo }: AgoProps) {
  useLanguage();
  return <span>{useSyncExternalStore(everySecond, () => write(since))}</span>;
}
