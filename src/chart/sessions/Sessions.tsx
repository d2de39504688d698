/*
 * Draws the switched-on market sessions as an overlay of the chart and puts a pill for switching
 * them in the toolbar. Both sides meet in the settings of the chart's slot: the pill writes the
 * flags there, and a change of them makes the effect replace the overlay. An embedded chart gets
 * the bands but no pill.
 */
import { useEffect } from 'react';
import { useChartScene } from '#chart/ChartScene';
import { chartSettings, type SessionName, useChartSettings } from '#chart/settings/chartSettings';
import { PutAt } from '#charting/places';
import { serviceNow } from '#core/http/serviceClock';
import { paintSessions, sessionBands } from './paintSessions';
import { SessionPill } from './SessionPill';
import { SESSIONS, sessionAt } from './tradingSessions';

/** The market sessions of the day, as bands behind the bars. */
export function Sessions() {
  const { host, slot, props } = useChartScene();
  const { sessions } = useChartSettings(slot);

  useEffect(() => {
    const shown = SESSIONS.filter(({ name }) => sessions[name]);
    if (shown.length === 0) return;
    const overlay = host.overlay('session');
    // The callback reads bars and clock when it runs, so a later painting uses the current ones.
    // The division turns milliseconds into the seconds that sessionAt takes.
    overlay.show((g, space) =>
      paintSessions(g, space, sessionBands(space, host.bars.list, shown), sessionAt(serviceNow() / 1000)),
    );
    return () => overlay.remove();
  }, [host, sessions]);

  // The spread keeps the flags of the other two sessions, because `sessions` is replaced as a
  // whole.
  const toggle = (name: SessionName) =>
    chartSettings(slot).setState({ sessions: { ...sessions, [name]: !sessions[name] } });
  return (
    !props.embedded && (
      <PutAt place="toolbar" order={70}>
        <SessionPill sessionsOn={sessions} onToggleSession={toggle} />
      </PutAt>
    )
  );
}
