/*
 * Builds the values of the profit curve from the service's history and from points recorded in
 * this browser. An effect records each new known total and keeps the returned series as state,
 * which is then joined to the history.
 */
import { useEffect, useMemo, useState } from 'react';
import { numberOrNull } from '#base/numberOrNull';
import { upnlHistoryQuery } from '#core/data/equity';
import { profileQuery } from '#core/data/profile';
import { useServiceQuery } from '#core/query/useServiceQuery';
import { appendUpnlPoint, type UpnlPoint } from '#core/stores/upnlSeries';
import type { UpnlHistory } from '#records/equity';
import { toMs } from '#records/units';

/** The service's history, followed by newer points that this browser has recorded. */
function joinCurve(history: UpnlHistory['points'], seen: readonly UpnlPoint[]): readonly number[] {
  const stored = history.flatMap(({ t, v }) => {
    const value = numberOrNull(v);
    return value === null || !Number.isFinite(t) ? [] : [{ t: toMs(t), v: value }];
  });
  // Only recorded points later than the last stored one are added, so no stretch is drawn twice.
  // Without history this is 0 and recorded points with a positive time all pass.
  const last = stored.at(-1)?.t ?? 0;
  return [...stored, ...seen.filter(({ t }) => t > last)].map(({ v }) => v);
}

interface Unrealised {
  readonly total: number | null;
  readonly isActive: boolean;
  readonly isKnown: boolean;
}

const NOTHING: readonly UpnlPoint[] = [];

/** Recent curve of the unrealised profit, up to now. */
export function useUnrealisedCurve({ total, isActive, isKnown }: Unrealised): readonly number[] {
  const history = useServiceQuery(upnlHistoryQuery()).data?.points;
  const userId = useServiceQuery(profileQuery()).data?.id;
  const [seen, setSeen] = useState(NOTHING);
  useEffect(() => {
    // Waits for isKnown so that a total from older data is not recorded as a current point.
    if (userId && isKnown && total !== null) setSeen(appendUpnlPoint(userId, total, isActive));
  }, [userId, isKnown, total, isActive]);
  const curve = useMemo(() => joinCurve(history ?? [], seen), [history, seen]);
  // A line needs two points, so a shorter curve becomes a flat line at the present total, or at 0
  // while that is unknown.
  return curve.length < 2 ? [total ?? 0, total ?? 0] : curve;
}
