import { useMemo, useState } from 'react';
import { useFailureToast } from '#chart/useFailureToast';
import type { Bars } from '#charting/Bars';
import { chartOverlaysQuery, detectorPresetQuery, zonesQuery } from '#core/data/zones';
import { useServiceQuery } from '#core/query/useServiceQuery';
import type { ChartZone } from '#engines/zones/ChartZone';
import { readZones } from '#engines/zones/readZones';
import type { TimeframeCode } from '#records/units';
import { useShownMoment } from './useShownMoment';

interface Chart {
  readonly bars: Bars;
  readonly sym: string;
  readonly code: TimeframeCode;
  readonly isEmbedded: boolean | undefined;
}

interface ChartZones {
  /** The user's own zones, then the detected ones. */
  readonly zones: readonly ChartZone[];
  /** Exchange that doesn't list the pair, so that nothing can be detected there. Otherwise null. */
  readonly missingOn: string | null;
}

export function useChartZones({ bars, sym, code, isEmbedded }: Chart): ChartZones {
  const moment = useShownMoment(bars);
  const [asOf, setAsOf] = useState(moment);
  const chart = { symbol: sym, tf: code, as_of: asOf };

  const { data: preset } = useServiceQuery(detectorPresetQuery());
  const hasLevels = preset?.sr_classic_enabled === true && !isEmbedded;
  const detail = preset?.sr_classic_preset === 'detailed' ? 'detailed' : 'simple';

  const own = useServiceQuery(zonesQuery({ symbol: sym, include_system: false }));
  const found = useServiceQuery(chartOverlaysQuery(chart));
  const levels = useServiceQuery(chartOverlaysQuery({ ...chart, detector: 'sr_classic', preset: detail }, hasLevels));
  useFailureToast(own, 'chartCard.toastZoneLoadFailed', sym);
  useFailureToast(found, 'chartCard.toastOverlayLoadFailed', sym);

  // A replay is often faster than the answers, and a new request would cancel the one before. So the next moment waits
  // for the answer.
  const isAnswered = !found.isFetching && !levels.isFetching;
  if (asOf !== moment && (moment === undefined || isAnswered)) setAsOf(moment);

  const ownItems = own.data?.items;
  const foundItems = found.data?.items;
  const levelItems = hasLevels ? levels.data?.items : undefined;
  const zones = useMemo(
    () =>
      isEmbedded
        ? []
        : readZones([
            ...(ownItems ?? []).filter(({ tf }) => String(tf) === code),
            ...(foundItems ?? []),
            ...(levelItems ?? []),
          ]),
    [isEmbedded, code, ownItems, foundItems, levelItems],
  );
  return { zones, missingOn: found.data?.pair_unavailable ? found.data.exchange || null : null };
}
