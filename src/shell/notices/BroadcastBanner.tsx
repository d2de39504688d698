/*
 * Shows the service's current broadcast, bridging the time until the query answers with a copy
 * kept in local storage. Each answer replaces that copy, and a dismissal is remembered per
 * broadcast id.
 */
import { Megaphone } from 'lucide-react';
import { useEffect } from 'react';
import { useStore } from 'zustand';
import { createStore } from '#base/createStore';
import { at } from '#base/jsonText';
import { useDismissal } from '#base/useDismissal';
import { broadcastBannerQuery } from '#core/data/journal';
import { useServiceQuery } from '#core/query/useServiceQuery';
import type { Broadcast } from '#records/journal';
import { Note } from '#ui/Note';
import { DismissChip } from './DismissChip';

/**
 * Looks only at the two texts that are drawn. The other fields of a stored copy are not checked.
 */
const isBroadcast = (copy: unknown) => typeof at(copy, 'title') === 'string' && typeof at(copy, 'body') === 'string';

/** The last message. After a reload it is shown from the start, so that nothing has to move when the answer arrives. */
const lastBroadcast = createStore<{ readonly broadcast: Broadcast | null }>(
  { name: 'cv.broadcast', keep: 'local', check: ({ broadcast }) => broadcast === null || isBroadcast(broadcast) },
  () => ({ broadcast: null }),
);

/** A message from the service to all users. */
export function BroadcastBanner() {
  const { data } = useServiceQuery(broadcastBannerQuery());
  // `undefined` means no answer yet, so the stored copy is used. A null answer is a real one: it
  // hides the banner and clears the copy.
  const broadcast = useStore(lastBroadcast, (last) => (data === undefined ? last.broadcast : data));
  useEffect(() => {
    if (data !== undefined) lastBroadcast.setState({ broadcast: data });
  }, [data]);
  return broadcast?.title ? <Announcement {...broadcast} /> : null;
}

const BROADCAST_TONES: ReadonlyMap<string, 'warn' | 'ok'> = new Map([
  ['warning', 'warn'],
  ['success', 'ok'],
]);

/**
 * A component of its own, because the dismissal key needs the id of a broadcast and hooks can't be
 * called conditionally.
 */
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
