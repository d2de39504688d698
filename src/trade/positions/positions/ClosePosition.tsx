/*
 * Shows a dialog that closes a position, whole or by a share of it. Both ways build their question
 * from the same parts, wait for the answer and only then run one of the two mutations in
 * `actions`. Closing all shuts the dialog as soon as the request is started, while closing a share
 * keeps it open until that succeeds or remains unanswered. In the question a share is a fixed
 * amount, whereas the whole follows the position.
 */
import type { ReactNode } from 'react';
import { useConfirmDanger } from '#blocks/confirm-danger/useConfirmDanger';
import { gridMinSpecQuery } from '#core/data/bots/builderQueries';
import { keyMode } from '#core/data/keyMode';
import { formatDecimals } from '#core/format/decimals';
import { exchangeDisplayName } from '#core/format/exchangeNames';
import { formatPrice } from '#core/format/prices';
import { isUnanswered } from '#core/http/readApiError';
import { useRefusal } from '#core/query/useRefusal';
import { useServiceQuery } from '#core/query/useServiceQuery';
import type { Question } from '#core/stores/questionStore';
import { useTranslate } from '#i18n/useTranslate';
import type { DecimalText, Fraction } from '#records/units';
import { Button } from '#ui/Button';
import { Note } from '#ui/Note';
import { Dialog } from '#ui/overlays/Dialog';
import { ActionRefusal } from './ActionRefusal';
import { liveResult } from './liveResult';
import type { PositionDialogProps } from './PositionDialogProps';
import { PositionNow } from './PositionNow';
import { PositionSummary } from './PositionSummary';
import { partToClose } from './partToClose';
import { ResultText } from './ResultText';

/**
 * Taken from the quantity that the position has now, not from the one it had when the dialog was
 * opened.
 */
const SHARES: readonly Fraction[] = [0.25, 0.5, 0.75];

/** Shows all decimals, because the confirmed amount is the one that is sent. */
const amountText = (qty: DecimalText) => formatDecimals(qty, Math.max(6, qty.split('.')[1]?.length ?? 0));

/** Closes a position, or a part of it, after a question. */
export function ClosePosition({ open, onClose, position: opened, current, actions }: PositionDialogProps) {
  const t = useTranslate();
  const confirm = useConfirmDanger();
  const [refusal] = useRefusal(opened.id, open);
  const { close, closePart } = actions;
  // Once the position is gone, its state at opening keeps the summary filled. Whether it can still
  // be closed must therefore be read from `current`, never from `position`.
  const position = current ?? opened;
  const { pair, exchange, direction, qty } = position;
  const isLong = direction === 'long';
  // Undefined until the query has data, and `partToClose` then works without a step.
  const step = useServiceQuery(gridMinSpecQuery(pair, exchange)).data?.qty_step;

  // What both questions share. `mode` and `rest` are handed over apart from the other entries,
  // because `closeAll` puts the exchange between them.
  const question = (percent: number, amount: ReactNode) => ({
    pair,
    side: direction,
    sub: t('positionsCard.confirmPartialSub'),
    confirmLabel: t('positionsCard.confirmPartialLabel', { pct: percent }),
    mode: { k: t('confirmDanger.fieldMode'), v: keyMode(exchange, position.source === 'AUTO' ? 'bot' : 'user') },
    rest: [
      {
        k: t('positionsCard.kvArah'),
        v: t(isLong ? 'positionsCard.confirmValueLong' : 'positionsCard.confirmValueShort'),
        tone: direction,
      },
      {
        k: t('positionsCard.confirmFieldClose'),
        v: (
          <>
            {percent}% · {amount} {pair}
          </>
        ),
      },
      {
        k: t('positionsCard.colMark'),
        v: <PositionNow position={position}>{(_, mark) => formatPrice(mark)}</PositionNow>,
      },
    ],
  });

  async function closeShare(share: Fraction): Promise<void> {
    // Null when the share is too small to be closed. Its button is disabled by the same test, so
    // this stops only a press that got through regardless.
    const part = partToClose(qty, share, step);
    if (!part) return;
    // The percentage comes from the amount that will be sent, not from the button. If half of 7
    // becomes 3, the question says 43%, not 50%.
    const { mode, rest, ...spec } = question(Math.round((100 * Number(part)) / Number(qty)), amountText(part));
    const isConfirmed = await confirm({
      ...spec,
      title: t('positionsCard.confirmPartialTitle'),
      fields: [mode, ...rest],
      consequences: [t('positionsCard.confirmPartialConsequence')],
    });
    if (!isConfirmed) return;
    // `part` and `qty` were fixed before the question was asked. The amount sent is thus the one
    // confirmed, even if the position has changed meanwhile, and `of` tells which quantity it was
    // taken from.
    closePart.run(
      { positionId: position.id, pair, exchange, qty: part, of: qty },
      {
        onSuccess: onClose,
        // After an error that is an answer the dialog stays open, so that the refusal can be read
        // in it.
        onError(error) {
          // The part may have been closed. Another press here could then close a second one.
          if (isUnanswered(error)) onClose();
        },
      },
    );
  }

  async function closeAll(): Promise<void> {
    // Follows the position while the question is open: if part of it is closed elsewhere in the
    // meantime, the question shows what is left.
    const whole = <PositionNow position={position}>{(now) => amountText(now.qty)}</PositionNow>;
    const { mode, rest, ...spec } = question(100, whole);
    const fields: Question['fields'] = [
      mode,
      { k: t('positionsCard.kvExchange'), v: exchange },
      ...rest,
      {
        k: t('positionsCard.kvUpnl'),
        v: <PositionNow position={position}>{(now, mark) => <ResultText of={liveResult(now, mark)} />}</PositionNow>,
      },
    ];
    // The consequences also cover the stop and targets, which the question for a share does not
    // mention.
    const isConfirmed = await confirm({
      ...spec,
      title: t('positionsCard.confirmFullTitle'),
      fields,
      consequences: [t('positionsCard.closeConsequence'), t('positionsCard.confirmFullSlTp')],
    });
    if (!isConfirmed) return;
    // Passes the position from the render in which the button was pressed, not the newer state
    // that the question may be showing.
    close.run(position);
    // Does not wait for the answer, unlike `closeShare`, so a second press in this dialog is not
    // possible meanwhile.
    onClose();
  }

  return (
    <Dialog
      open={open}
      onClose={onClose}
      title={t('positionsCard.modalCloseTitle', { pair })}
      // Screen readers would read the cross as "Close", in a dialog that asks whether to close a position.
      closeLabel={t('confirmDanger.closeAria')}
      footer={
        <>
          <Button look="quiet" onClick={onClose}>
            {t('ui.cancel')}
          </Button>
          <Button look="danger" busy={close.pending} disabled={!current || closePart.pending} onClick={closeAll}>
            {t(close.pending ? 'positionsCard.closing' : 'positionsCard.confirmClose')}
          </Button>
        </>
      }
    >
      <PositionSummary position={position} />
      {current ? (
        <>
          <b className="dn">{t('positionsCard.closeConsequence')}</b>
          <div className="close-shares">
            <p className="mu sm">{t('positionsCard.partialCloseHelp', { qty: formatDecimals(qty, 6) })}</p>
            {SHARES.map((share) => {
              const percent = Math.round(Number(share) * 100);
              // Uses the same function and the same arguments as `closeShare`, so a button is
              // enabled only if its press would lead to a question.
              const isTooSmall = partToClose(qty, share, step) === null;
              const name = closePart.pending ? undefined : t('positionsCard.confirmPartialLabel', { pct: percent });
              return (
                <Button
                  key={percent}
                  busy={closePart.pending}
                  disabled={close.pending || isTooSmall}
                  title={
                    isTooSmall
                      ? t('positionsCard.tolakSebab_min_qty', { ex: exchangeDisplayName(exchange) })
                      : undefined
                  }
                  aria-label={name}
                  onClick={() => closeShare(share)}
                >
                  {closePart.pending ? '…' : `${percent}%`}
                </Button>
              );
            })}
          </div>
          <Note tone="bad">{t('positionsCard.closeFullNotice')}</Note>
          {current.mayBeClosing && <Note tone="warn">{t('positionsCard.mayBeClosing')}</Note>}
        </>
      ) : (
        <Note tone="warn">{t('positionsCard.positionGone')}</Note>
      )}
      <ActionRefusal position={position} error={refusal} />
    </Dialog>
  );
}
