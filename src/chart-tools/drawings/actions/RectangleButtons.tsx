/*
 * Offers two actions for a drawn rectangle: watching its price band, and saving it as a draft of a
 * zone order. Both get their bounds from `bandOf`, the second by way of `zoneFromRectangle`, so
 * the watched band and the drafted zone have the same prices.
 */
import { Eye, Grid2x2Plus } from 'lucide-react';
import { useStore } from 'zustand';
import { useZoneWatchActions } from '#core/data/useZoneWatchActions';
import { replayStore } from '#core/stores/replayStore';
import { zoneOrderDraftStore } from '#core/stores/zoneOrderDraftStore';
import type { TwoPointDrawing } from '#engines/drawings/Drawing';
import { useTranslate } from '#i18n/useTranslate';
import { ActionButton } from './ActionButton';
import { bandOf } from './bandOf';
import type { DrawnMarket } from './DrawnMarket';
import { zoneFromRectangle } from './zoneFromRectangle';

interface RectangleButtonsProps {
  readonly rectangle: TwoPointDrawing;
  readonly market: DrawnMarket;
}

export function RectangleButtons({ rectangle, market }: RectangleButtonsProps) {
  const t = useTranslate();
  const { create, isPending, sudahDipantau } = useZoneWatchActions();
  // Turns off only the order button. Watching a zone stays possible during a replay.
  const isReplaying = useStore(replayStore, ({ active }) => active);
  const band = { pair: market.pair, exchange: market.exchange, ...bandOf(rectangle) };
  // Asked with the same rounded bounds that `create` sends, so that the question and the request
  // are about one band.
  const isWatched = sudahDipantau(band);
  return (
    <>
      <ActionButton
        icon={Eye}
        name={isWatched ? 'watchZoneAlready' : 'watchZone'}
        pressed={isWatched}
        busy={isPending}
        offBecause={isWatched && t('drawingTools.watchZoneAlreadyTitle')}
        onClick={() => create({ ...band, source: 'detected', sourceRef: `chart_rectangle:${rectangle.id}` })}
      />
      <ActionButton
        icon={Grid2x2Plus}
        name="addZone"
        offBecause={isReplaying && t('drawingTools.offInReplay')}
        onClick={() => zoneOrderDraftStore.getState().save(zoneFromRectangle(rectangle, market))}
      />
    </>
  );
}
