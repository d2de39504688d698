/*
 * Shows the zones from `useChartZones` on the chart and opens the details of a pressed one. The
 * painted bands, the texts on the price scale and the search under a press all use the list
 * `shown`, so they agree with each other. A press stores only the id and the pair. The panel gets
 * its zone by looking that id up again in each render, so it follows new data.
 */
import { useEffect, useState } from 'react';
import { useStore } from 'zustand';
import { useChartScene } from '#chart/ChartScene';
import { useShownRating } from '#chart/signals/useShownRating';
import { useOnHost } from '#chart/useOnHost';
import type { ChartHost } from '#charting/ChartHost';
import { PutAt } from '#charting/places';
import { zoneAutoDetectStore } from '#core/stores/zoneAutoDetectStore';
import type { ChartZone } from '#engines/zones/ChartZone';
import { zoneAt } from '#engines/zones/zoneAt';
import { zoneEdges } from '#engines/zones/zoneEdges';
import { RichText } from '#i18n/RichText';
import { useTranslate } from '#i18n/useTranslate';
import { Note } from '#ui/Note';
import { Tag } from '#ui/Tag';
import { drawZones } from './drawZones';
import { useChartZones } from './useChartZones';
import { ZoneDetailPanel } from './ZoneDetailPanel';

/** A press within this distance of a band still finds it, in pixels. */
const REACH = { mouse: 2, pen: 6, touch: 12 } as const;
/**
 * One shared array keeps `shown` identical between renders while the switch is off. A new array
 * each time would run the effects below after each render.
 */
const NONE: readonly ChartZone[] = [];
/**
 * Defined outside the component because `useOnHost` has the function among its effect
 * dependencies. An inline function would be new in each render, and the overlay would be removed
 * and added without end.
 */
const addOverlay = (host: ChartHost) => host.overlay('zone');
const addTexts = (host: ChartHost) => host.scaleTexts();

/** Zones and levels on the chart. A press on one opens its details. */
export function ChartZones() {
  const t = useTranslate();
  const { host, pair, code, palette, props } = useChartScene();
  const isOn = useStore(zoneAutoDetectStore, ({ enabled }) => enabled);
  const { zones, missingOn } = useChartZones({
    bars: host.bars,
    sym: pair.sym,
    code,
    isEmbedded: props.embedded,
  });
  const shown = isOn ? zones : NONE;
  const ratingSide = useShownRating()?.side;

  const overlay = useOnHost(addOverlay);
  useEffect(() => {
    const look = { colors: palette, ratingSide };
    overlay?.show(shown.length > 0 ? (g, space) => drawZones(g, space, shown, look) : null);
  }, [overlay, shown, palette, ratingSide]);

  const texts = useOnHost(addTexts);
  useEffect(() => {
    const { bull, bear } = palette;
    texts?.show(zoneEdges(shown).map(({ price, isDemand }) => ({ price, color: isDemand ? bull : bear })));
  }, [texts, shown, palette]);

  const [opened, setOpened] = useState<{ readonly id: string; readonly sym: string } | null>(null);
  // Set during render, so React renders again before it shows a panel that belongs to the previous
  // pair.
  if (opened && opened.sym !== pair.sym) setOpened(null);
  useEffect(
    () =>
      host.presses('zone', {
        tap(at) {
          const { space } = host;
          // An exact hit wins over a neighbour that is merely within reach. Ten pixels beside a
          // band, a finger still finds it (12) but a mouse doesn't (2).
          const zone = space && (zoneAt(shown, space, at) ?? zoneAt(shown, space, at, REACH[at.pointer]));
          if (zone) setOpened({ id: zone.id, sym: pair.sym });
          return Boolean(zone);
        },
      }),
    [host, shown, pair.sym],
  );

  // The panel searches `zones`, not `shown`, so open details survive switching the detection off.
  return (
    <>
      {shown.length > 0 && (
        <PutAt place="hint" order={30}>
          <Tag>{t('chartCard.chipZonesActive', { count: shown.length })}</Tag>
        </PutAt>
      )}
      {missingOn && (
        <PutAt place="strip" order={10}>
          <Note tone="warn" role="alert">
            <span className="vh">⚠ </span>
            <RichText
              text="chartCard.bannerPairUnavailable"
              values={{ sym: pair.sym, exchange: missingOn }}
              tags={{ code: (run) => <code>{run}</code>, b: (run) => <b>{run}</b> }}
            />
          </Note>
        </PutAt>
      )}
      {opened && (
        <PutAt place="stage">
          <ZoneDetailPanel
            zoneId={opened.id}
            zone={zones.find(({ id }) => id === opened.id)}
            onClose={() => setOpened(null)}
          />
        </PutAt>
      )}
    </>
  );
}
