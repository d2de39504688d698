import { Megaphone } from 'lucide-react';
import { useDismissal } from '#base/useDismissal';
import { broadcastBannerQuery } from '#core/data/journal';
import { useServiceQuery } from '#core/query/useServiceQuery';
import type { Broadcast } from '#records/journal';
import { Note } from '#ui/Note';
import { DismissChip } from './DismissChip';

/** What the service has to say to everybody. */
export function BroadcastBanner() {
  const { data: broadcast } = useServiceQuery(broadcastBannerQuery());
  return broadcast ? <Announcement {...broadcast} /> : null;
}

const BROADCAST_TONES: ReadonlyMap<string, 'warn' | 'ok'> = new Map([
  ['warning', 'warn'],
  ['success', 'ok'],
]);

function Announcement({ id, title, body, level, dismissible }: Broadcast) {
  const { isDismissed, dismiss } = useDismissal({ key: `broadcast_dismissed_${id}` });
  if (isDismissed) return null;
  return (
    <Note
      tone={BROADCAST_TONES.get(level)}
      icon={Megaphone}
      end={dismissible === true && <DismissChip about={title} onClick={dismiss} />}
    >
      <b className="m">{title}</b> <span className="broadcast-body">{body}</span>
    </Note>
  );
}
