/*
 * Lets the user edit price, stop and targets of a waiting limit order and sends what differs. The
 * texts shown are the order's present values overlaid with whatever has been typed; on each render
 * they are read back into either a faulty field or a change to send. That reading drives the save
 * button, the price standing and the targets hint, while a field's error waits for an attempt to
 * save. If the order stops waiting meanwhile, the dialog stays open with a notice, but can't save.
 */
import { useState } from 'react';
import { RefusalNote } from '#blocks/refusal/RefusalNote';
import { useRefusal } from '#core/query/useRefusal';
import { useServiceMutation } from '#core/query/useServiceMutation';
import { toast } from '#core/stores/toastStore';
import { useTranslate } from '#i18n/useTranslate';
import type { Order } from '#records/trading';
import { LimitStanding } from '#trade/LimitStanding';
import { splitTargets } from '#trade/positions/positions/readExits';
import { Button } from '#ui/Button';
import { Field } from '#ui/Field';
import { KeyValue } from '#ui/KeyValue';
import { Note } from '#ui/Note';
import { Dialog } from '#ui/overlays/Dialog';
import { Side } from '#ui/Side';
import { changeLimit } from './changeLimit';
import { type LimitTexts, limitTextsOf, readLimitEdit } from './readLimitEdit';

interface EditLimitProps {
  /**
   * Also passed to `useRefusal` together with the order's id, so the refusal is tied to this order
   * and this opening.
   */
  readonly open: boolean;
  readonly onClose: () => void;
  /** The order as it was when the dialog was opened. */
  readonly order: Order;
  /** The order as it is now; null once it no longer waits. */
  readonly current: Order | null;
}

/** Changes price, stop or targets of a limit order that a bot manages. */
export function EditLimit({ open, onClose, order, current }: EditLimitProps) {
  const t = useTranslate();
  // `pending` locks the fields and marks the button busy while a change is under way, so the texts
  // can't drift from what was sent.
  const { run, pending } = useServiceMutation(changeLimit);
  const [refusal, setRefusal] = useRefusal(order.id, open);
  // A field that nobody has typed in follows changes from elsewhere, so what is shown is what stays.
  const [changed, setChanged] = useState<Partial<LimitTexts>>({});
  // The field whose error is shown. It is set by `save` and not while typing, so a half-typed
  // number isn't marked as wrong.
  const [wrong, setWrong] = useState<keyof LimitTexts | null>(null);
  // Typed texts win over the order's. If price 100 and stop 90 are shown and the user types 101 as
  // the price, a stop moved to 92 elsewhere gives 101 and 92. A field that was emptied counts as
  // typed in, since its empty text is still a key of `changed`.
  const texts = { ...limitTextsOf(current ?? order), ...changed };
  // Compared with the order as it is now, so a typed value that the order has meanwhile taken on
  // is no longer a change. Once the order is gone, the copy from the opening stands in to keep the
  // fields filled.
  const typed = readLimitEdit(current ?? order, texts);
  // A faulty text doesn't count as unchanged. The button therefore stays enabled, and pressing it
  // is what brings up the field's error.
  const isUnchanged = typed.wrong === null && typed.change === null;
  // Used only for the hint that shows how several targets were understood. Text that can't be
  // split gives an empty list, and so no hint.
  const targets = splitTargets(texts.targets, Number(order.price)) ?? [];

  function save(): void {
    // An order that no longer waits can't be changed, and a second submit during a request must
    // not send the change twice.
    if (!current || pending) return;
    setWrong(typed.wrong);
    // Stops for a faulty field, whose error was set just above, and also when there is nothing to
    // send.
    if (typed.wrong || !typed.change) return;
    run(
      { zoneId: order.id, req: typed.change },
      {
        // The dialog closes on success only. After a failure it stays open with the typed texts,
        // so the user can correct them and try again.
        onSuccess({ catatan }) {
          if (catatan) toast.info(catatan);
          onClose();
        },
      },
    );
  }

  // Props that the three fields share. They are spread first, and each field then adds its own
  // label, keyboard and error.
  const fieldOf = (name: keyof LimitTexts) => ({
    autoComplete: 'off',
    disabled: pending,
    value: texts[name],
    onChange({ target }: { readonly target: HTMLInputElement }) {
      // Built from the previous state, so texts typed in the other fields are kept. Any typing
      // also clears the error and the refusal, as both were about the texts before it.
      setChanged((all) => ({ ...all, [name]: target.value }));
      setWrong(null);
      setRefusal(null);
    },
  });

  return (
    <Dialog
      open={open}
      onClose={onClose}
      title={t('positionsCard.editLimitTitle')}
      onSubmit={save}
      footer={
        <>
          <Button look="quiet" onClick={onClose}>
            {t('ui.cancel')}
          </Button>
          <Button
            type="submit"
            look="primary"
            busy={pending}
            disabled={!current || isUnchanged}
            title={isUnchanged ? t('positionsCard.nothingToSave') : undefined}
          >
            {t(pending ? 'ui.saving' : 'ui.save')}
          </Button>
        </>
      }
    >
      <dl>
        <KeyValue label={t('positionsCard.kvPair')}>{order.pair}</KeyValue>
        <KeyValue label={t('positionsCard.kvArah')}>
          <Side of={order.direction} />
        </KeyValue>
        <KeyValue label={t('positionsCard.kvEntryLimit')}>{(current ?? order).price ?? '—'}</KeyValue>
      </dl>
      {!current && <Note tone="warn">{t('positionsCard.orderGone')}</Note>}
      <p className="mu sm">{t('positionsCard.editLimitHelp')}</p>
      <Field
        {...fieldOf('price')}
        label={t('positionsCard.labelHargaLimit')}
        inputMode="decimal"
        placeholder={t('positionsCard.placeholderUnchanged')}
        error={wrong === 'price' && t('positionsCard.alertHargaPositive')}
      />
      {typed.wrong === null && typed.change?.entry && (
        <LimitStanding
          pair={order.pair}
          exchange={order.exchange}
          direction={order.direction}
          limit={typed.change.entry}
        />
      )}
      <Field
        {...fieldOf('stop')}
        label="SL"
        inputMode="decimal"
        placeholder={t('positionsCard.placeholderUnchanged')}
        error={wrong === 'stop' && t('positionsCard.alertSlPositive')}
      />
      <Field
        {...fieldOf('targets')}
        label="TP"
        // Decimal keyboards have no space key, and on some phones no point.
        inputMode="text"
        placeholder={t('positionsCard.placeholderUnchanged')}
        error={wrong === 'targets' && t('positionsCard.alertTpRange')}
        hint={
          targets.length > 1 && typed.wrong !== 'targets'
            ? t('positionsCard.targetsRead', { count: targets.length, targets: targets.join(' / ') })
            : undefined
        }
      />
      {current && <RefusalNote error={refusal} exchange={order.exchange} />}
    </Dialog>
  );
}
