/*
 * Keeps the keys of the indicators that are on and joins them with the slot's settings into one
 * list. That list feeds the layer on the chart, the names and the close buttons. The menu and the
 * close buttons both come back through `toggle`, so they can't disagree.
 */
import { useEffect, useMemo, useState } from 'react';
import { useChartScene } from '#chart/ChartScene';
import { useOnHost } from '#chart/useOnHost';
import { PutAt } from '#charting/places';
import { INDICATORS } from '#engines/indicators/indicators';
import { createIndicatorLayer } from './createIndicatorLayer';
import { IndicatorMenu } from './IndicatorMenu';
import { IndicatorNames } from './IndicatorNames';
import { IndicatorPaneCloseButtons } from './IndicatorPaneCloseButtons';
import { useIndicatorConfig } from './indicatorConfigs';

/** The indicators on the chart. All are off when it opens. */
export function ChartIndicators() {
  const { host, slot, palette, props } = useChartScene();
  const config = useIndicatorConfig(slot);
  const [on, setOn] = useState<ReadonlySet<string>>(new Set());
  const layer = useOnHost(createIndicatorLayer);
  // Gives one item for each entry, so an indicator with three entries adds three, in the order of
  // INDICATORS. The memo keeps the array the same between renders; otherwise the effect below
  // would run after each one.
  const shown = useMemo(
    () =>
      INDICATORS.filter(({ key }) => on.has(key)).flatMap((indicator) =>
        (config[indicator.key] ?? []).map((entry) => ({ indicator, entry })),
      ),
    [on, config],
  );
  useEffect(() => layer?.show(shown, palette), [layer, shown, palette]);

  const toggle = (key: string) =>
    setOn((before) => {
      // A new set is needed, since React skips an update that returns the same object. `delete`
      // returns true if the key was there, so a key is either removed or added.
      const after = new Set(before);
      if (!after.delete(key)) after.add(key);
      return after;
    });
  // Stays below the hooks, which must run in the same order in each render.
  if (props.embedded) return null;
  return (
    <>
      <PutAt place="toolbar" order={30}>
        <IndicatorMenu slot={slot} on={on} onToggle={toggle} />
      </PutAt>
      <PutAt place="hint" order={15}>
        <IndicatorNames shown={shown.filter(({ indicator }) => !('pane' in indicator) || indicator.pane === 0)} />
      </PutAt>
      <PutAt place="stage">
        <IndicatorPaneCloseButtons host={host} shown={shown} onClose={toggle} />
      </PutAt>
    </>
  );
}
