/*
 * Scans a pair on the chosen timeframe and shows how many zones were found, split into supply and
 * demand. From here the user can switch the detector's visibility or go on to the list of zones.
 * Changing the timeframe changes the form, which leads to a new request through useFoundZones.
 * Going on saves a draft, points the chart at the pair and moves the form to the next step.
 */
import { CoinIcon } from '#blocks/marks/CoinIcon';
import { detectorVisibilityQuery, saveDetectorVisibilityMutation } from '#core/data/zones';
import { useServiceMutation } from '#core/query/useServiceMutation';
import { useServiceQuery } from '#core/query/useServiceQuery';
import { zonaStepDraftStore } from '#core/stores/zonaStepDraftStore';
import { useTranslate } from '#i18n/useTranslate';
import { OptionButton } from '#trade/order-panel/OptionButton';
import { InfoBadge } from '#ui/InfoBadge';
import { Tag } from '#ui/Tag';
import type { DetectPair } from './detectPairs';
import { StepHead } from './StepHead';
import { showZones } from './showZones';
import { useFoundZones } from './useFoundZones';
import type { ZoneStepProps } from './ZoneSteps';
import { ZoneTimeframe } from './ZoneTimeframe';

/**
 * The same id is used to find the current visibility and to save the new one, so the two can't
 * drift apart.
 */
const DETECTOR = 'sd_zone';

/** Number of detected zones of a pair on a timeframe. */
export function ScanPair({ panel, form, change, detectPair }: ZoneStepProps & { readonly detectPair: DetectPair }) {
  const t = useTranslate();
  const { sym } = detectPair;
  const { zonaTF } = form;
  const { request, zones } = useFoundZones(sym, zonaTF);
  const { data: visibility } = useServiceQuery(detectorVisibilityQuery());
  const { run: save, pending: isSaving } = useServiceMutation(saveDetectorVisibilityMutation);
  // Counts as visible while loading or when the service has no entry, so the first press then
  // saves false.
  const isVisible = visibility?.items?.find(({ detector_id }) => detector_id === DETECTOR)?.visible ?? true;

  const isLoading = request.isPending;
  // Also 0 while loading and after a failure, which keeps the button to the zones disabled in both
  // cases.
  const count = zones?.length ?? 0;
  // All that isn't SELL counts as demand: of 5 zones with 2 SELL, the tag reads "2 supply · 3
  // demand".
  const supply = zones?.filter(({ direction }) => direction === 'SELL').length ?? 0;

  function countText(): string {
    if (isLoading) return 'Scanning…';
    // An empty list is a result and gives a line with 0; only a missing list counts as failed.
    return zones ? t('orderPanel.scanZonesLine', { tf: zonaTF, n: count }) : t('orderPanel.scanFailed');
  }
  function showText(): string {
    if (isLoading) return '…';
    return count > 0 ? t('orderPanel.detailArrow') : '—';
  }
  function show(): void {
    const { zonaWick, zonaExpire, zonaTpMode } = form;
    // Shared by the draft and the form, so both agree on the step. The null id drops a zone chosen
    // earlier, perhaps for another pair.
    const next = { zonaStep: 'zone', detectPair, detectZoneId: null } as const;
    zonaStepDraftStore.getState().save({ ...next, zonaTF, zonaWick, zonaExpire, zonaTpMode });
    showZones({ symbol: sym, tf: zonaTF }, panel.pair.sym);
    change(next);
  }

  return (
    <>
      <StepHead title={`${sym} · scan`} onBack={() => change({ zonaStep: 'detect' })}>
        <InfoBadge text={t('orderPanel.zonaScanInfo')} label={t('orderPanel.zonaScanInfoAria')} />
      </StepHead>
      <div className="block">
        <div className="zone-row">
          <CoinIcon symbol={sym} alt="" />
          <b>{sym}</b>
          {count > 0 && (
            <Tag>
              {supply} supply · {count - supply} demand
            </Tag>
          )}
        </div>
        <span className="hint" role="status">
          {countText()}
        </span>
        <ZoneTimeframe label="Timeframe" field="zonaTF" value={zonaTF} change={change} />
      </div>
      <div className="block zone-row">
        <OptionButton
          label={t('orderPanel.sdDetectorLabel')}
          value={isVisible ? 'ON' : 'OFF'}
          disabled={isSaving}
          onClick={() => save({ detector_id: DETECTOR, visible: !isVisible })}
        />
        <OptionButton
          label={t('orderPanel.showLabel')}
          value={showText()}
          disabled={isLoading || count === 0}
          onClick={show}
        />
      </div>
    </>
  );
}
