/*
 * Shows a dialog with two ways to protect a position: new texts for stop and targets, or a move of
 * the stop to break-even. The texts are read again on each render for the hints, but a field is
 * marked as wrong only on saving and until the next keystroke. Both requests share one outcome:
 * success closes the dialog, while a failure leaves it open with what was typed. While either
 * runs, the fields are locked.
 */
import { useState } from 'react';
import { numberOrNull } from '#base/numberOrNull';
import { formatPrice } from '#core/format/prices';
import { useRefusal } from '#core/query/useRefusal';
import { isStopBehindLiquidation } from '#engines/orders/isStopBehindLiquidation';
import { parseStrictDecimal } from '#engines/orders/parseStrictDecimal';
import { RichText } from '#i18n/RichText';
import { useTranslate } from '#i18n/useTranslate';
import { Button } from '#ui/Button';
import { Field } from '#ui/Field';
import { Note } from '#ui/Note';
import { Dialog } from '#ui/overlays/Dialog';
import { ActionRefusal } from './ActionRefusal';
import type { PositionDialogProps } from './PositionDialogProps';
import { PositionSummary } from './PositionSummary';
import { readExits, splitTargets } from './readExits';
import { targetsOf } from './targetsOf';

/** Changes stop and targets of a position, or moves its stop to break-even. */
export function EditPosition({ open, onClose, position: opened, current, actions }: PositionDialogProps) {
  const t = useTranslate();
  const { changeExits, moveToBreakEven } = actions;
  const position = current ?? opened;
  // A field that nobody has typed in follows changes from elsewhere, so what is shown is what stays.
  const [typedStop, setStop] = useState<string | null>(null);
  const [typedTargets, setTargets] = useState<string | null>(null);
  // An emptied field is '' and not null, so it stays empty. With `||` the position's stop would
  // jump back in as soon as the last character was deleted.
  const stop = typedStop ?? position.sl_price ?? '';
  const targets = typedTargets ?? targetsOf(position).join(' ');
  // One value for both fields, so at most one of them is marked at a time.
  const [wrong, setWrong] = useState<'stop' | 'targets' | null>(null);
  const [refusal] = useRefusal(position.id, open);
  const entry = Number(position.entry_price);
  // Used only for the hint that lists the targets as they were read. What is saved comes from
  // `readExits`.
  const pieces = splitTargets(targets, entry) ?? [];
  const typed = readExits(position, stop, targets);
  // `||` turns a liquidation price of 0 into null as well, so it counts as unknown.
  const liquidation = numberOrNull(position.liq_price) || null;
  // Gives only a hint below the field and does not keep the stop from being saved.
  const isStopTooLate = isStopBehindLiquidation(position.direction, parseStrictDecimal(stop, entry), liquidation);
  // Only both fields together count as blank. With one of them filled, saving is possible.
  const isBlank = !stop.trim() && !targets.trim();
  /** The dialog closes with the answer, so nothing may be typed until then: it would look saved too. */
  const isBusy = changeExits.pending || moveToBreakEven.pending;

  // Has no part for errors, since a refusal is shown by `ActionRefusal` in the dialog that stays
  // open.
  const outcome = { onSuccess: onClose };

  function save(): void {
    // The dialog's submit calls this function, not the button, so the conditions that disable the
    // button are checked here too.
    if (isBlank || isBusy || !current) return;
    // Also removes an earlier mark once both fields can be read.
    setWrong(typed.wrong);
    if (typed.wrong) return;
    const { id: positionId, pair, exchange } = position;
    // Without a patch there is nothing to change, so the dialog closes and no request is sent.
    if (typed.patch) changeExits.run({ positionId, pair, exchange, patch: typed.patch }, outcome);
    else onClose();
  }

  return (
    <Dialog
      open={open}
      onClose={onClose}
      title={t('positionsCard.modalEditTitle', { pair: position.pair })}
      onSubmit={save}
      footer={
        <>
          <Button look="quiet" onClick={onClose}>
            {t('ui.cancel')}
          </Button>
          <Button
            title={t('positionsCard.moveBeBtnTitle')}
            busy={moveToBreakEven.pending}
            disabled={!current || changeExits.pending}
            onClick={() => moveToBreakEven.run(position, outcome)}
          >
            {t(moveToBreakEven.pending ? 'positionsCard.moveBeMoving' : 'positionsCard.moveBeBtn')}
          </Button>
          <Button
            type="submit"
            look="primary"
            busy={changeExits.pending}
            disabled={!current || isBlank || moveToBreakEven.pending}
          >
            {t(changeExits.pending ? 'ui.saving' : 'ui.save')}
          </Button>
        </>
      }
    >
      <PositionSummary position={position} />
      {!current && <Note tone="warn">{t('positionsCard.positionGone')}</Note>}
      <Field
        label={t('positionsCard.newSl')}
        inputMode="decimal"
        autoComplete="off"
        disabled={isBusy}
        placeholder={position.sl_price ?? t('positionsCard.placeholderUnchanged')}
        value={stop}
        error={wrong === 'stop' && t('positionsCard.alertSlPositive')}
        hint={isStopTooLate ? t('orderPanel.estLiqFirstTitle') : undefined}
        onChange={({ target }) => {
          // From the first keystroke the field holds its own text and no longer follows the
          // position, even when it is emptied again.
          setStop(target.value);
          setWrong(null);
        }}
      />
      <Field
        label={t('positionsCard.newTp')}
        // Decimal keyboards have no space key, and on some phones no point.
        inputMode="text"
        autoComplete="off"
        disabled={isBusy}
        placeholder={position.tp_price ?? t('positionsCard.placeholderUnchanged')}
        value={targets}
        error={wrong === 'targets' && t('positionsCard.alertTpRange')}
        hint={
          pieces.length > 1 && typed.wrong !== 'targets'
            ? t('positionsCard.targetsRead', { count: pieces.length, targets: pieces.join(' / ') })
            : undefined
        }
        onChange={({ target }) => {
          // Typing here removes the mark from the stop as well. If that is still unreadable, the
          // next save marks it again.
          setTargets(target.value);
          setWrong(null);
        }}
      />
      <div className="mu sm">
        <p>{t('positionsCard.editSlTpHelp')}</p>
        <p>
          <RichText
            text="positionsCard.moveToBeHelp"
            tags={{ b: (run) => <b>{run}</b> }}
            values={{ entry: formatPrice(position.entry_price) }}
          />
        </p>
      </div>
      <ActionRefusal position={position} error={refusal} />
    </Dialog>
  );
}
