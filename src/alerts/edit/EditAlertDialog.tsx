/*
 * Shows a form for an existing alert and saves it as one patch. The stored alert is read live from
 * the alerts query, the user's edits are kept apart in `changed`, and `editedAlert` merges the two
 * on each render for the fields to show. The alert's type decides which fields appear. Saving
 * first gets a market price from `check`, then builds the patch with that price, and closes the
 * dialog once the request succeeds.
 */
import { useState } from 'react';
import { numberOrNull } from '#base/numberOrNull';
import { alertsQuery, updateAlertMutation } from '#core/data/alerts';
import { tickerQuery } from '#core/data/market';
import { formatPrice } from '#core/format/prices';
import { useServiceMutation } from '#core/query/useServiceMutation';
import { useServiceQuery } from '#core/query/useServiceQuery';
import { exchangeOf } from '#engines/alerts/exchangeOf';
import { useTranslate } from '#i18n/useTranslate';
import type { Alert } from '#records/alerts';
import { Button } from '#ui/Button';
import { Checkbox } from '#ui/Checkbox';
import { Field } from '#ui/Field';
import { FieldFrame } from '#ui/FieldFrame';
import { Note } from '#ui/Note';
import { Dialog } from '#ui/overlays/Dialog';
import { Select } from '#ui/overlays/Select';
import { DirectionField, KeywordsField, PercentField, PriceField } from './AlertFields';
import { ALERT_TIMEFRAMES } from './alertChoices';
import { type AlertEdit, alertPatch, editedAlert, editOf } from './alertPatch';
import { ExpiryPicker } from './ExpiryPicker';
import { useFarOff } from './useFarOff';
import './alertDialog.css';

interface EditAlertDialogProps {
  /** State when the dialog was opened. */
  readonly alert: Alert;
  readonly open: boolean;
  /**
   * Called after a successful save, and on cancel or close while neither a check nor a request is
   * running.
   */
  readonly onClose: () => void;
}

export function EditAlertDialog({ alert: opened, open, onClose }: EditAlertDialogProps) {
  const t = useTranslate();
  // These come from the alert as it was when the dialog opened, so the set of fields can't change
  // under the user.
  const { id, type, pair } = opened;
  // The entry in the loaded list wins over the opened one. Without a list, or when it no longer
  // has this id, `opened` stands in, so the form has an alert to show either way.
  const alert = useServiceQuery(alertsQuery()).data?.items?.find((one) => one.id === id) ?? opened;
  // All fields are sent, so those that nobody has changed here follow other tabs. Only an alert that goes off meanwhile
  // stays enabled.
  const [changed, setChanged] = useState<Partial<AlertEdit>>({ enabled: opened.enabled });
  // Null while no price is known. The stored direction then stays as it is, and the hint leaves
  // the price out.
  const price = numberOrNull(useServiceQuery(tickerQuery(pair ?? undefined, exchangeOf(alert))).data?.last_price);
  const edit = editedAlert(alert, changed, price);
  const { run, pending } = useServiceMutation(updateAlertMutation);
  // Adds to the earlier edits instead of replacing them. A field that is in `changed` no longer
  // follows the stored alert.
  const change = (part: Partial<AlertEdit>) => setChanged({ ...changed, ...part });
  const { market, check, isLooking } = useFarOff(changed);
  const isBusy = pending || isLooking;
  async function save(): Promise<void> {
    // A price equal to the stored one isn't passed on for checking, even if the user typed it
    // again.
    const touched = edit.target === editOf(alert).target ? [] : [edit.target];
    const marketNow = await check(touched, pair, exchangeOf(alert));
    // Null means that the save stops here: nothing is sent, and the dialog stays open with its
    // edits.
    if (marketNow === null) return;
    // Merged again with `marketNow`, since the price may have crossed the target after the last
    // render. For a stored "below" and a new target of 86,500, a market at 85,000 gives "above",
    // but one at 87,000 gives "below".
    run({ alertId: id, body: alertPatch(alert, editedAlert(alert, changed, marketNow)) }, { onSuccess: onClose });
  }
  // Only unclear numbers block saving. An emptied field is null, which the patch leaves out, so
  // the stored number stays.
  const isUnclear = edit.target === 'unclear' || edit.percent === 'unclear';
  return (
    <Dialog
      open={open}
      onClose={() => isBusy || onClose()}
      onSubmit={save}
      title={t('editAlert.title')}
      width={440}
      footer={
        <>
          <Button look="quiet" disabled={isBusy} onClick={onClose}>
            {t('ui.cancel')}
          </Button>
          <Button look="primary" type="submit" busy={isBusy} disabled={isUnclear}>
            {t(pending ? 'ui.saving' : 'editAlert.saveChanges')}
          </Button>
        </>
      }
    >
      <p className="hint">
        Type: <b>{type.toUpperCase()}</b> · ID: <code className="mono">{id}</code>
        {pair && (
          <>
            {' '}
            · Pair: <b>{pair}</b>
            {price !== null && ` · ${t('createAlert.priceNow', { price: formatPrice(price) })}`}
          </>
        )}
      </p>
      {(type === 'price' || type === 'proximity') && (
        <>
          <PriceField
            value={edit.target}
            disabled={isBusy}
            market={market}
            near={price}
            onChange={(target) => change({ target })}
          />
          {type === 'proximity' && (
            <PercentField value={edit.percent} disabled={isBusy} onChange={(percent) => change({ percent })} />
          )}
          <DirectionField
            value={edit.direction}
            isSide={type === 'proximity'}
            disabled={isBusy}
            onChange={(direction) => change({ direction })}
          />
        </>
      )}
      {type === 'zone' && (
        <>
          <div className="beside">
            <Field
              label={t('editAlert.symbol')}
              placeholder="BTCUSDT"
              disabled={isBusy}
              value={edit.symbol}
              onChange={({ target }) => change({ symbol: target.value.toUpperCase() })}
            />
            <FieldFrame label={t('createAlert.timeframeLabel')}>
              {(control) => (
                <Select
                  {...control}
                  look="box"
                  choices={ALERT_TIMEFRAMES}
                  value={edit.tf}
                  disabled={isBusy}
                  onChange={(tf) => change({ tf })}
                />
              )}
            </FieldFrame>
          </div>
          <Note tone="warn">{t('editAlert.zoneResetWarning').replace('⚠ ', '')}</Note>
        </>
      )}
      {type === 'news' && (
        <KeywordsField
          value={edit.keywords}
          disabled={isBusy}
          hint={alert.keywords?.length ? t('editAlert.keywordsHint', { now: alert.keywords.join(', ') }) : undefined}
          onChange={(next) => change({ keywords: next })}
        />
      )}
      <Checkbox checked={edit.enabled} disabled={isBusy} onChange={(enabled) => change({ enabled })}>
        {t('editAlert.enabledLabel')}
      </Checkbox>
      {type !== 'zone' && (
        <ExpiryPicker
          expiry={edit.expiry}
          onChange={(expiry) => change({ expiry })}
          byDefault={t('alertExpiry.modeDefault')}
        />
      )}
    </Dialog>
  );
}
