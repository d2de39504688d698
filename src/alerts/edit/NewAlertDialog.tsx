/*
 * Collects a draft for a new alert and sends it to one of three mutations. The draft holds the
 * form's values except the typed pair, which `usePairChoice` keeps together with its price.
 * `newAlertRequest` turns both into a request or null, and is called twice: on each render to
 * decide if the submit button works, and again in `send` with a fresh market price. The `to` of
 * that second result picks the mutation.
 */
import { useState } from 'react';
import { createAlertMutation, createProximityAlertMutation } from '#core/data/alerts';
import { createZoneWatchMutation } from '#core/data/zoneWatches';
import { useServiceMutation } from '#core/query/useServiceMutation';
import { RichText } from '#i18n/RichText';
import { useTranslate } from '#i18n/useTranslate';
import { Button } from '#ui/Button';
import { FieldFrame } from '#ui/FieldFrame';
import { Dialog } from '#ui/overlays/Dialog';
import { Select } from '#ui/overlays/Select';
import { Segmented } from '#ui/Segmented';
import { ALERT_EXCHANGES } from './alertChoices';
import { ExpiryPicker } from './ExpiryPicker';
import { KindFields } from './KindFields';
import { directionOf, EMPTY_DRAFT, type NewAlertKind, newAlertRequest, pricesOf } from './newAlert';
import { PairField, PairHint } from './PairField';
import { useFarOff } from './useFarOff';
import { usePairChoice } from './usePairChoice';
import './alertDialog.css';

/**
 * The order here is the order of the segments on screen. The texts are translation keys, resolved
 * when the dialog is drawn.
 */
const KINDS: readonly { readonly value: NewAlertKind; readonly text: string }[] = [
  { value: 'price', text: 'dash.alertTabPrice' },
  { value: 'zone_watch', text: 'createAlert.typeZoneWatch' },
  { value: 'zone', text: 'dash.alertTabZone' },
  { value: 'news', text: 'dash.alertTabNews' },
  { value: 'proximity', text: 'dash.alertTabProximity' },
];

/** Explanations for two kinds with similar names. */
const EXPLAINED: { readonly [Kind in NewAlertKind]?: string } = {
  zone_watch: 'createAlert.zoneWatchIs',
  zone: 'createAlert.zoneIs',
};

interface NewAlertDialogProps {
  readonly open: boolean;
  /**
   * Called once the request has succeeded, and on cancel or close while nothing is running.
   */
  readonly onClose: () => void;
}

/** Dialog for a new alert or a watched zone. */
export function NewAlertDialog({ open, onClose }: NewAlertDialogProps) {
  const t = useTranslate();
  // One object for all kinds. Changing the kind replaces only `kind`, so a price typed for "price"
  // is still there under "proximity".
  const [draft, setDraft] = useState(EMPTY_DRAFT);
  const { kind, exchange, expiry } = draft;
  // Depends on the exchange, so changing it also changes where the pair and its price are looked
  // up.
  const choice = usePairChoice(exchange);
  const { market, check, isLooking } = useFarOff(draft);
  // Each kind of request has its own mutation, but a single press runs one at most.
  const alerts = useServiceMutation(createAlertMutation);
  const proximity = useServiceMutation(createProximityAlertMutation);
  const watches = useServiceMutation(createZoneWatchMutation);
  // Kept apart from `isLooking`, since the button says "creating" only while a request is out, not
  // during the price check before it.
  const isSending = alerts.pending || proximity.pending || watches.pending;
  /** True from the press on. What is typed now would be lost when the dialog closes. */
  const isBusy = isSending || isLooking;
  // Null while the draft can't be sent, for example without a price or with an expiry in the past.
  // This disables the submit button.
  const request = newAlertRequest(draft, choice.pair, choice.price);

  async function send(): Promise<void> {
    // Waits for the market price before anything is sent. While it waits, `isBusy` keeps the
    // dialog open.
    const marketNow = await check(pricesOf(draft), choice.pair, exchange);
    // Null ends the attempt without a request, and the draft stays as it is.
    if (marketNow === null) return;
    // Closing hangs on success, so after a failure the dialog is still open with all that was
    // typed.
    const done = { onSuccess: onClose };
    // The chosen expiry may have passed since the last render.
    const now = newAlertRequest(draft, choice.pair, marketNow);
    // `now` can be null although the button was enabled, hence the `?.`. No branch runs then. The
    // direction may differ from the one shown as well: a target of 110 means "above" with the
    // market at 100, but "below" if it has reached 120.
    if (now?.to === 'alerts') alerts.run(now.body, done);
    else if (now?.to === 'proximity') proximity.run(now.body, done);
    else if (now?.to === 'watches') watches.run(now.body, done);
  }
  return (
    <Dialog
      open={open}
      // A request can't be cancelled once it is sent, and this dialog shows its outcome.
      onClose={() => isBusy || onClose()}
      onSubmit={send}
      title={t('createAlert.title')}
      width={440}
      footer={
        <>
          <Button look="quiet" disabled={isBusy} onClick={onClose}>
            {t('ui.cancel')}
          </Button>
          <Button look="primary" type="submit" busy={isBusy} disabled={!request}>
            {t(isSending ? 'createAlert.creating' : 'createAlert.submit')}
          </Button>
        </>
      }
    >
      <p className="hint">
        <RichText text="createAlert.desc" tags={{ code: (run) => <code className="mono">{run}</code> }} />
      </p>
      <FieldFrame label={t('createAlert.typeLabel')} hint={EXPLAINED[kind] && t(EXPLAINED[kind])}>
        {(control) => (
          <Segmented
            {...control}
            segments={KINDS.map(({ value, text }) => ({ value, label: t(text) }))}
            value={kind}
            disabled={isBusy}
            onChange={(next) => setDraft({ ...draft, kind: next })}
          />
        )}
      </FieldFrame>
      <div className="beside">
        <PairField choice={choice} disabled={isBusy} />
        <FieldFrame label={t('createAlert.exchangeLabel')}>
          {(control) => (
            <Select
              {...control}
              look="box"
              choices={ALERT_EXCHANGES}
              value={exchange}
              disabled={isBusy}
              onChange={(next) => setDraft({ ...draft, exchange: next })}
            />
          )}
        </FieldFrame>
      </div>
      <PairHint choice={choice} disabled={isBusy} />
      <KindFields
        draft={draft}
        onChange={setDraft}
        direction={directionOf(draft, choice.price)}
        disabled={isBusy}
        market={market}
        near={choice.price}
      />
      {kind !== 'zone' && (
        <ExpiryPicker
          expiry={expiry}
          onChange={(next) => setDraft({ ...draft, expiry: next })}
          byDefault={t(kind === 'zone_watch' ? 'alertExpiry.modeDefaultForever' : 'alertExpiry.modeDefault')}
        />
      )}
    </Dialog>
  );
}
