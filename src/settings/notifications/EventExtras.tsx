/*
 * Picks the additional fields that belong under an event in the table, by the event's key. The
 * fields read their values from the shared form and send back one changed property at a time, so
 * an edit here waits for the same save as the rest of the panel. They are disabled while the
 * stored settings are unknown.
 */
import { useTranslate } from '#i18n/useTranslate';
import { NumberField } from '#ui/NumberField';
import { TimeField } from './TimeField';
import type { FormPart } from './useNotificationForm';
import { WatchedPairs } from './WatchedPairs';

interface EventExtrasProps extends FormPart {
  /**
   * Key of the event, compared with the cases below. It is a plain string, so a misspelt case
   * shows no type error and the fields just don't appear.
   */
  readonly event: string;
}

/** Extra settings of three events. They can be changed even while the event is not sent. */
export function EventExtras({ event, values, change, isKnown }: EventExtrasProps) {
  const t = useTranslate();
  switch (event) {
    // A time of day and the pairs to report at that time.
    case 'wlDaily':
      return (
        <div className="extras">
          <TimeField
            label={t('notifSettings.wlDailyTimeLabel')}
            disabled={!isKnown}
            value={values.dailyPriceTime}
            onChange={(dailyPriceTime) => change({ dailyPriceTime })}
          />
          <WatchedPairs
            label={t('notifSettings.wlDailyPairsLabel')}
            disabled={!isKnown}
            ticks={values.dailyPricePairs}
            onChange={(dailyPricePairs) => change({ dailyPricePairs })}
          />
        </div>
      );
    // A threshold in percent and the pairs that it applies to. These pairs are stored apart from
    // those of the daily price event.
    case 'wlBigmove':
      return (
        <div className="extras">
          <NumberField
            label={t('notifSettings.wlBigmoveThrLabel')}
            unit="%"
            orElse={10}
            disabled={!isKnown}
            value={values.bigmovePct}
            onChange={(bigmovePct) => change({ bigmovePct })}
          />
          <WatchedPairs
            label={t('notifSettings.wlBigmovePairsLabel')}
            disabled={!isKnown}
            ticks={values.bigmovePairs}
            onChange={(bigmovePairs) => change({ bigmovePairs })}
          />
        </div>
      );
    // The threshold moves in steps of 0.01, since useful values lie well below one percent.
    case 'funding':
      return (
        <div className="extras">
          <NumberField
            label={t('notifSettings.fundingThrLabel')}
            unit="%"
            step={0.01}
            orElse={0.1}
            disabled={!isKnown}
            value={values.fundingThreshold}
            onChange={(fundingThreshold) => change({ fundingThreshold })}
          />
          <span className="hint">{t('notifSettings.fundingThrHint')}</span>
        </div>
      );
    // Other events have no extra settings, so their rows show nothing here.
    default:
      return null;
  }
}
