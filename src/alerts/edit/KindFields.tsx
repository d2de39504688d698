/*
 * Draws the fields that belong to the draft's kind of alert. It keeps no state: each field reports
 * its new value by passing a full copy of the draft to `onChange`, and the owner hands the result
 * back as `draft`. Price fields share one set of props, while the direction arrives already worked
 * out, so that it can follow the price until the user chooses one.
 */
import { ZONE_EVENTS } from '#core/format/alertTexts';
import { useTranslate } from '#i18n/useTranslate';
import type { AlertDirection } from '#records/alerts';
import { Checkbox } from '#ui/Checkbox';
import { FieldFrame } from '#ui/FieldFrame';
import { Select } from '#ui/overlays/Select';
import { DirectionField, KeywordsField, PercentField, PriceField } from './AlertFields';
import { ALERT_TIMEFRAMES, DETECTORS } from './alertChoices';
import type { AlertDraft } from './newAlert';

interface KindFieldsProps {
  readonly draft: AlertDraft;
  /**
   * Gets the whole next draft, not just the changed part. Each call spreads the current `draft`
   * first; without that, the values of the other fields would be lost.
   */
  readonly onChange: (draft: AlertDraft) => void;
  /** The chosen direction, or the one that follows from the other fields. */
  readonly direction: AlertDirection;
  /**
   * Passed on to every field here, so the owner can lock them all while it checks or sends.
   */
  readonly disabled: boolean;
  /** See `PriceField`. */
  readonly market: number;
  /**
   * Current price of the chosen pair, or null while none is known.
   */
  readonly near: number | null;
}

/** Fields for the chosen kind of alert. Values stay when the kind changes, so kinds with the same field share it. */
export function KindFields({ draft, onChange, direction, ...field }: KindFieldsProps) {
  const t = useTranslate();
  // `field` holds `disabled`, `market` and `near`, which the price fields take together. The other
  // fields need only `disabled`.
  const { disabled } = field;
  const { kind, target, percent, tf, detector, keywords, bounds, events } = draft;
  // The upper bound comes first in the pair. Both handlers below must write the pair in this
  // order, or the two fields would trade values.
  const [upper, lower] = bounds;
  // Built once for the two kinds that have a single target, "price" and "proximity". The bounds of
  // a watched zone get fields of their own.
  const price = <PriceField {...field} value={target} onChange={(next) => onChange({ ...draft, target: next })} />;
  // Shows the derived direction but stores a choice in the draft. From then on, the draft has a
  // direction of its own, as in a target of 90 with "above" while the market is at 100.
  const way = (
    <DirectionField
      value={direction}
      isSide={kind === 'proximity'}
      disabled={disabled}
      onChange={(next) => onChange({ ...draft, direction: next })}
    />
  );

  switch (kind) {
    case 'price':
      return (
        <>
          {price}
          {way}
        </>
      );
    case 'proximity':
      return (
        <>
          <div className="beside">
            {price}
            <PercentField
              value={percent}
              disabled={disabled}
              onChange={(next) => onChange({ ...draft, percent: next })}
            />
          </div>
          {way}
        </>
      );
    case 'news':
      return (
        <KeywordsField
          value={keywords}
          disabled={disabled}
          onChange={(next) => onChange({ ...draft, keywords: next })}
        />
      );
    // A zone alert has no price and no direction, just a detector and a timeframe.
    case 'zone':
      return (
        <div className="beside">
          <FieldFrame label={t('createAlert.detectorLabel')}>
            {(control) => (
              <Select
                {...control}
                look="box"
                choices={DETECTORS}
                value={detector}
                disabled={disabled}
                onChange={(next) => onChange({ ...draft, detector: next })}
              />
            )}
          </FieldFrame>
          <FieldFrame label={t('createAlert.timeframeLabel')}>
            {(control) => (
              <Select
                {...control}
                look="box"
                choices={ALERT_TIMEFRAMES}
                value={tf}
                disabled={disabled}
                onChange={(next) => onChange({ ...draft, tf: next })}
              />
            )}
          </FieldFrame>
        </div>
      );
    // The bounds are kept as typed and not sorted here, so a number doesn't jump to the other
    // field during typing. `newAlertRequest` puts them in order: 64,000 as upper and 65,000 as
    // lower still become a low of 64,000 and a high of 65,000.
    case 'zone_watch':
      return (
        <>
          <div className="beside">
            <PriceField
              {...field}
              label={t('createAlert.zoneHigh')}
              value={upper}
              onChange={(next) => onChange({ ...draft, bounds: [next, lower] })}
            />
            <PriceField
              {...field}
              label={t('createAlert.zoneLow')}
              value={lower}
              onChange={(next) => onChange({ ...draft, bounds: [upper, next] })}
            />
          </div>
          <p className="hint">{t('createAlert.zoneRangeHint')}</p>
          <fieldset>
            <legend className="lab">{t('createAlert.zoneEventsLabel')}</legend>
            {ZONE_EVENTS.map(({ id, text }) => (
              <Checkbox
                key={id}
                checked={events[id]}
                disabled={disabled}
                onChange={(isOn) => onChange({ ...draft, events: { ...events, [id]: isOn } })}
              >
                {t(text)}
              </Checkbox>
            ))}
          </fieldset>
        </>
      );
  }
}
