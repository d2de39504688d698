/*
 * Shows the old and the new price range of a pair's zone and passes the user's choice to the
 * `answer` function of the prompt. `useInstallZone` creates that prompt and waits for the answer
 * before it goes on. Confirming answers true; cancelling or closing the dialog answers false. The
 * prompt turns null once answered, which closes the dialog while the last known content stays
 * available to it.
 */
import { useLastKnown } from '#base/useLastKnown';
import { formatPriceInFull } from '#core/format/prices';
import { useTranslate } from '#i18n/useTranslate';
import type { TradeSide } from '#records/units';
import { Button } from '#ui/Button';
import { KeyValue } from '#ui/KeyValue';
import { Note } from '#ui/Note';
import { Dialog } from '#ui/overlays/Dialog';
import type { ZoneReplacePrompt } from './useInstallZone';

/**
 * `name` labels the old zone and `label` the new one; `look` styles the confirming button.
 * `satisfies` makes a missing side a compile error, and `as const` keeps the literal types.
 */
const SIDES = {
  BUY: { name: 'DEMAND', label: 'DEMAND (LONG)', tone: 'up', look: 'buy' },
  SELL: { name: 'SUPPLY', label: 'SUPPLY (SHORT)', tone: 'dn', look: 'sell' },
} as const satisfies Record<TradeSide, object>;

/** Asks before a zone replaces the existing one of its pair. */
export function ReplaceZoneModal({ prompt }: { readonly prompt: ZoneReplacePrompt | null }) {
  const t = useTranslate();
  // `prompt` is null as soon as it is answered, but the closing dialog still needs something to
  // render. Hence the content comes from `shown`, and `open` from `prompt`.
  const shown = useLastKnown(prompt);
  if (!shown) return null;
  // Every way out of the dialog has to call `answer`. Without it the installation would wait for
  // ever and ignore further presses. A second call changes nothing, as a promise settles once.
  const { existing, request, answer } = shown;
  const side = SIDES[request.direction];
  // The two sides can differ: if a BUY zone replaces a SELL zone, the heading and button take the
  // BUY style, and the old zone's name keeps the SELL tone.
  const old = SIDES[existing.direction];
  return (
    <Dialog
      open={prompt !== null}
      onClose={() => answer(false)}
      closeLabel="Close"
      title={
        <>
          {t('orderPanel.replaceZoneTitle')} <span className={side.tone}>{request.symbol}</span>
        </>
      }
      footer={
        <>
          <Button onClick={() => answer(false)}>{t('ui.cancel')}</Button>
          <Button
            look={side.look}
            size="big"
            detail={t('orderPanel.replacePermanentMeta')}
            onClick={() => answer(true)}
          >
            {t('orderPanel.replaceConfirmLabel')}
          </Button>
        </>
      }
    >
      <p className="mu">{t('orderPanel.replaceZoneSub')}</p>
      <dl>
        <KeyValue label="Side">
          <span className={side.tone}>{side.label}</span>
        </KeyValue>
        <KeyValue label={t('orderPanel.replacePairLabel')}>{request.symbol}</KeyValue>
        <KeyValue
          label={
            <>
              {t('orderPanel.replaceOldZoneLabel')} (<span className={old.tone}>{old.name}</span>)
            </>
          }
        >
          <s className="n mu">
            {formatPriceInFull(existing.zone_low)} – {formatPriceInFull(existing.zone_high)}
          </s>
        </KeyValue>
        <KeyValue strong label={t('orderPanel.replaceNewZoneLabel')}>
          <span className="n">
            {formatPriceInFull(request.zone_low)} – {formatPriceInFull(request.zone_high)}
          </span>
        </KeyValue>
      </dl>
      <Note tone="warn">{t('orderPanel.replaceWarn')}</Note>
    </Dialog>
  );
}
