/*
 * Lets the user change the leverage, lifetime, target ratios and wick filter of a waiting zone or
 * signal. What is typed is kept apart from the zone, so the record can be refreshed underneath
 * without losing input. On submit, save has readTuning turn the fields into a patch or name the
 * wrong one, and only a valid patch reaches the update mutation. A planned order is computed
 * alongside, solely to find the highest leverage that may be typed. Once the zone is gone, the
 * dialog stays readable but can no longer save.
 */
import { useState } from 'react';
import { OpensAtOnce } from '#blocks/orders/OpensAtOnce';
import { useOrderTerms } from '#core/data/trading/useOrderTerms';
import { usePlanned } from '#core/data/trading/useTradePreview';
import { updateZoneMutation } from '#core/data/zones';
import { useServiceMutation } from '#core/query/useServiceMutation';
import { firstReached } from '#engines/orders/firstReached';
import { type Entry, plannedEntry } from '#engines/orders/plannedEntry';
import { RichText } from '#i18n/RichText';
import { useTranslate } from '#i18n/useTranslate';
import { toDirection } from '#records/units';
import type { Zone } from '#records/zones';
import { Button } from '#ui/Button';
import { Field } from '#ui/Field';
import { KeyValue } from '#ui/KeyValue';
import { Note } from '#ui/Note';
import { NumberField } from '#ui/NumberField';
import { Dialog } from '#ui/overlays/Dialog';
import { Segmented } from '#ui/Segmented';
import { bandText } from './bandText';
import { readTuning, type TypedTuning } from './readTuning';

interface EditPendingProps {
  readonly open: boolean;
  readonly onClose: () => void;
  /** The zone as it is now, or its last known state. */
  readonly zone: Zone;
  /** True once the zone has traded, expired or been cancelled. */
  readonly isGone: boolean;
}

/** The highest that any exchange offers. */
const MOST_LEVERAGE = 125;

/** The trade of a waiting zone if it opens as far from its stop as possible. */
function entryOf({ direction: side, zone_low, zone_high, sl }: Zone): Entry | null {
  const direction = toDirection(side);
  // The band edge depends on the direction, so the side has to be converted before the edge can be
  // picked.
  const entry = firstReached(direction, Number(zone_low), Number(zone_high));
  const stop = Number(sl);
  // Number turns a null stop into 0 and unreadable text into NaN. Both fail the check, so the
  // result is null instead of a trade with a meaningless stop.
  return entry > 0 && stop > 0 ? { direction, entry, stop } : null;
}

/** Changes how a waiting zone or signal will trade. Its prices stay. */
export function EditPending({ open, onClose, zone, isGone }: EditPendingProps) {
  const t = useTranslate();
  const update = useServiceMutation(updateZoneMutation);
  const { id, kind, symbol, direction, exchange, leverage, wick_filter } = zone;
  // Holds only the fields touched in this dialog; the rest come from the defaults below, which are
  // spread first. PendingList keys the dialog by opened.number, so a new number starts with
  // nothing changed. A wick_filter of null counts as off.
  const [changed, setChanged] = useState<Partial<TypedTuning>>({});
  // The wick filter is always sent. Unless it is changed here, it follows changes from elsewhere.
  const typed = { leverage: null, hours: null, ratios: '', waitsForWick: wick_filter === true, ...changed };
  // At most one field is marked at a time, because readTuning stops at the first one that it can't
  // accept.
  const [wrong, setWrong] = useState<'leverage' | 'hours' | null>(null);
  // A signal gets no ratios field, so its ratios stay '' and its patch never carries rr.
  const isSignal = kind === 'signal';
  const terms = useOrderTerms();
  // The plan uses the zone's stored band and stop, not the values being typed. Its exchange
  // replaces any exchange in the general order terms, since it is spread last.
  const order = usePlanned({ pair: symbol, exchange }, (preview) =>
    plannedEntry(symbol, entryOf(zone), { ...terms, exchange }, preview),
  );
  // Until a cap is known, 125 is the limit. With a cap of 50, typing 51 is refused and the message
  // names 50, as both the check and the text use this value.
  const most = order.leverageCap ?? MOST_LEVERAGE;

  // Merges one field into the earlier changes. The updater form builds on the latest state, so two
  // changes before the next render are both kept. The error goes too, because it was about the
  // previous input.
  function type(change: Partial<TypedTuning>): void {
    setChanged((last) => ({ ...last, ...change }));
    setWrong(null);
  }

  function save(): void {
    // Checked here as well as on the button, so that no route to submit can send a change for a
    // zone that is gone, or a second one while the first is pending.
    if (isGone || update.pending) return;
    const read = readTuning(typed, most);
    setWrong(read.wrong);
    // The dialog closes only on success. After a failure it stays open with the typed values still
    // in place.
    if (read.wrong === null) update.run({ zoneId: id, req: read.patch }, { onSuccess: onClose });
  }

  return (
    <Dialog
      open={open}
      onClose={onClose}
      title={t(isSignal ? 'positionsCard.modalEditSignalTitle' : 'positionsCard.modalEditZoneTitle')}
      onSubmit={save}
      footer={
        <>
          <Button look="quiet" onClick={onClose}>
            {t('ui.cancel')}
          </Button>
          <Button type="submit" look="primary" busy={update.pending} disabled={isGone}>
            {t(update.pending ? 'ui.saving' : 'ui.save')}
          </Button>
        </>
      }
    >
      <dl>
        <KeyValue label={t('positionsCard.kvPair')}>{symbol}</KeyValue>
        <KeyValue label={t('positionsCard.kvArah')}>
          <span className={direction === 'BUY' ? 'up' : 'dn'}>{direction}</span>
        </KeyValue>
        <KeyValue label={t('positionsCard.kvExchange')}>{exchange}</KeyValue>
        <KeyValue label={t('positionsCard.colRange')}>{bandText(zone)}</KeyValue>
      </dl>
      {isGone && (
        <Note tone="warn" role="alert">
          {t(isSignal ? 'positionsCard.signalGone' : 'positionsCard.zoneGone')}
        </Note>
      )}
      <p className="mu sm">{t('positionsCard.editTuningHelp')}</p>
      <NumberField
        label={t('positionsCard.leverageLabel')}
        unit="×"
        keepsUnclear
        disabled={update.pending}
        off={
          leverage
            ? t('positionsCard.leverageSavedPlaceholder', { lev: leverage })
            : t('positionsCard.leverageDefaultPlaceholder')
        }
        value={typed.leverage}
        error={wrong === 'leverage' && t('positionsCard.alertLeverageRange', { most })}
        onChange={(next) => type({ leverage: next })}
      />
      <NumberField
        label={t('positionsCard.expireLabel')}
        unit={t('positionsCard.hours')}
        keepsUnclear
        disabled={update.pending}
        off={t('positionsCard.placeholderUnchanged')}
        value={typed.hours}
        error={wrong === 'hours' && t('positionsCard.alertExpireHours')}
        onChange={(hours) => type({ hours })}
      />
      {!isSignal && (
        <Field
          label={t('positionsCard.rrLabel')}
          autoComplete="off"
          disabled={update.pending}
          placeholder={t('positionsCard.placeholderUnchanged')}
          inputMode="text"
          value={typed.ratios}
          onChange={({ target }) => type({ ratios: target.value })}
        />
      )}
      <div className="field">
        <div className="name">{t('positionsCard.wickFilterLabel')}</div>
        <Segmented
          label={t('positionsCard.wickFilterLabel')}
          segments={[
            { value: 'on', label: t('positionsCard.wickActive') },
            { value: 'off', label: t('positionsCard.wickInactive') },
          ]}
          disabled={update.pending}
          value={typed.waitsForWick ? 'on' : 'off'}
          onChange={(value) => type({ waitsForWick: value === 'on' })}
        />
        <span className="hint">
          <RichText
            text="positionsCard.wickFilterToSave"
            tags={{ b: (run) => <b>{run}</b> }}
            values={{ state: t(typed.waitsForWick ? 'positionsCard.wickActive' : 'positionsCard.wickInactive') }}
          />
        </span>
      </div>
      {!typed.waitsForWick && (
        <OpensAtOnce
          pair={symbol}
          exchange={exchange}
          band={{ low: Number(zone.zone_low), high: Number(zone.zone_high) }}
          known={zone.now_price}
        />
      )}
    </Dialog>
  );
}
