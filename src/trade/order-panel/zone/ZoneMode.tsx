/*
 * Holds the zone form and fills it from two stores whose drafts come from elsewhere: a
 * half-finished step, looked up once on mounting, and a zone order, taken whenever one appears.
 * Both paths first check that the draft fits the pair in the panel, and then set form, direction
 * and mode. The form and the state of installing live here rather than in the steps, so they
 * outlast a change of step and the time in which the mode is hidden.
 */
import { useCallback, useEffect, useEffectEvent, useState } from 'react';
import { useStore } from 'zustand';
import { ReplaceZoneModal } from '#blocks/zones/ReplaceZoneModal';
import { useInstallZone } from '#blocks/zones/useInstallZone';
import { toast } from '#core/stores/toastStore';
import { zonaStepDraftStore } from '#core/stores/zonaStepDraftStore';
import { zoneOrderDraftStore } from '#core/stores/zoneOrderDraftStore';
import { useTranslate } from '#i18n/useTranslate';
import type { PanelModeProps } from '#trade/order-panel/PanelMode';
import { useChartLines } from '#trade/order-panel/useChartLines';
import { NEW_ZONE, type ZoneForm } from './ZoneForm';
import { ZoneSteps } from './ZoneSteps';
import './zoneMode.css';

/** An order that waits in a supply or demand zone, typed or found by the service. */
export function ZoneMode(props: PanelModeProps) {
  const { pair, setDir, desk, isShown, setMode, bringIntoView } = props;
  const t = useTranslate();
  const [form, setForm] = useState(NEW_ZONE);
  // Merges into the latest form, so two changes in one event don't undo each other. Its identity
  // stays the same between renders, which memoized parts that receive it depend on.
  const change = useCallback((to: Partial<ZoneForm>) => setForm((latest) => ({ ...latest, ...to })), []);
  const installing = useInstallZone(desk.terms);
  useChartLines(null, isShown);

  // Reads the latest `pair` and callbacks although its effect runs with an empty dependency list.
  // A draft without a pair passes the check below, as it isn't tied to one.
  const goOn = useEffectEvent(() => {
    const draft = zonaStepDraftStore.getState().consume();
    // The user has gone on to another pair than the zone's, and stays there.
    if (!draft || (draft.detectPair && draft.detectPair.sym !== pair.sym)) return;
    // The draft's type has no `zonaRecordTF`, so it is derived. With a chosen zone and `zonaTF`
    // 'H1' it becomes 'H1' too; without a zone it goes back to 'M15'.
    change({ ...draft, zonaRecordTF: draft.detectZoneId ? draft.zonaTF : NEW_ZONE.zonaRecordTF });
    if (draft.detectDir) setDir(draft.detectDir);
    setMode('zona');
  });
  useEffect(() => goOn(), []);

  const sent = useStore(zoneOrderDraftStore, ({ draft }) => draft);
  // The order is consumed before its pair is compared, so an order for another pair ends in an
  // error message and leaves form, direction and mode as they were.
  const takeSent = useEffectEvent(() => {
    const draft = zoneOrderDraftStore.getState().consume();
    if (!draft) return;
    // Case doesn't matter here: "btcusdt" fits a panel that shows "BTCUSDT".
    if (draft.pair.toUpperCase() !== pair.sym.toUpperCase()) {
      toast.error(t('orderPanel.toastZonePairMismatch', { zone: draft.pair, chart: pair.sym }));
      return;
    }
    setMode('zona');
    setDir(draft.direction);
    // Goes back to the step with the typed band, even from the middle of a detection. Fields not
    // named here, such as the expiry and the take-profit mode, keep what the user chose.
    change({ zonaStep: 'add', zonaTF: draft.tf, zonaLow: draft.zoneLow, zonaHigh: draft.zoneHigh });
    bringIntoView();
    toast.success(t('orderPanel.toastZonaPrefilled'));
  });
  useEffect(() => {
    // Without a draft there is nothing to take. The effect runs on mounting as well, so an order
    // sent before the panel existed is still found.
    if (sent) takeSent();
  }, [sent]);

  // The question about replacing a zone stays outside the `isShown` check, so it can still be
  // answered after the user has switched to another mode.
  return (
    <>
      {isShown && <ZoneSteps panel={props} form={form} change={change} installing={installing} />}
      <ReplaceZoneModal prompt={installing.prompt} />
    </>
  );
}
