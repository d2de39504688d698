/*
 * Draws a question with its facts, its consequences and, if asked for, a word that must be typed.
 * The confirm button works only when that word matches and `refusal` gives no reason against it.
 * The dialog keeps nothing but the typed text: it reports the decision through `onConfirm` or
 * `onClose`, and the parent decides through `open` whether it stays visible.
 */
import { Children, useState, useSyncExternalStore } from 'react';
import { everySecond } from '#base/everySecond';
import type { Question } from '#core/stores/questionStore';
import { useTranslate } from '#i18n/useTranslate';
import { Button } from '#ui/Button';
import { classes } from '#ui/classes';
import { Field } from '#ui/Field';
import { KeyValue } from '#ui/KeyValue';
import { Note } from '#ui/Note';
import { Dialog } from '#ui/overlays/Dialog';
import { showRefusal } from '#ui/showRefusal';
import { Tag } from '#ui/Tag';
import './confirmDanger.css';

/**
 * The texts and conditions come from `Question`; the members added here connect one dialog to its
 * caller.
 */
interface ConfirmDangerDialogProps extends Question {
  readonly open: boolean;
  /** For a dialog that stays open until the confirmed action has succeeded. */
  readonly busy?: boolean;
  /**
   * Only reports the click. The dialog does not close itself afterwards, so the caller has to set
   * `open` to false.
   */
  readonly onConfirm: () => void;
  readonly onClose: () => void;
}

/**
 * `danger` and `short` share a class on purpose of looks only; a field without a tone gets no
 * extra class.
 */
const TONE_CLASSES = { danger: 'dn', long: 'up', short: 'dn' } as const;

/** Asks before something is destroyed or money moves, and says what will happen. */
export function ConfirmDangerDialog(props: ConfirmDangerDialogProps) {
  const { open, busy, onConfirm, onClose, title, confirmLabel, pair, side, sub } = props;
  const { fields = [], consequences = [], cancelLabel, requireToken } = props;
  // Asked again every second, so a reason that appears while the dialog is open disables the
  // confirm button and is shown, and one that goes away enables it again. It has to be a plain
  // string or null: `useSyncExternalStore` compares snapshots by identity, and a new object each
  // time would render without end.
  const refusal = useSyncExternalStore(everySecond, () => props.refusal?.() ?? null);
  const t = useTranslate();

  // This text lives as long as the component instance. Callers therefore give every question its
  // own `key`; otherwise a word typed for one question would still stand in the next.
  const [typed, setTyped] = useState('');
  // The comparison is exact, so case and spaces count: if the word is `STOP`, neither `stop` nor
  // `STOP` with a space after it will do.
  const isTyped = typed === requireToken;
  const isArmed = !requireToken || isTyped;

  return (
    <Dialog
      open={open}
      unasked={props.unasked}
      onClose={onClose}
      title={title}
      besideTitle={
        <>
          {pair && <Tag tone={side && (side === 'long' ? 'bull' : 'bear')}>{pair}</Tag>}
          {sub && <p className="confirm-danger-sub">{sub}</p>}
        </>
      }
      closeLabel={t('confirmDanger.closeAria')}
      footer={
        <>
          <Button look="quiet" onClick={onClose}>
            {cancelLabel ?? t('ui.cancel')}
          </Button>
          <Button
            look="danger"
            busy={busy}
            onClick={onConfirm}
            disabled={!isArmed || refusal !== null}
            title={refusal ?? undefined}
          >
            {confirmLabel}
          </Button>
        </>
      }
    >
      {fields.length > 0 && (
        <dl>
          {fields.map(({ k, v, tone }) => (
            <KeyValue key={k} label={k}>
              <span className={classes('confirm-danger-value', tone && TONE_CLASSES[tone])}>{v}</span>
            </KeyValue>
          ))}
        </dl>
      )}
      {consequences.length > 0 && (
        <Note tone="warn" className="confirm-danger-note">
          <ul>
            {Children.map(consequences, (consequence) => (
              <li>{consequence}</li>
            ))}
          </ul>
        </Note>
      )}
      {refusal && (
        <Note ref={showRefusal} tone="bad" role="alert">
          {refusal}
        </Note>
      )}
      {requireToken && (
        <Field
          label={t('confirmDanger.tokenPrompt', { token: requireToken })}
          className={isTyped ? 'confirm-danger-token typed' : 'confirm-danger-token'}
          value={typed}
          onChange={({ target }) => setTyped(target.value)}
          placeholder={requireToken}
          autoComplete="off"
          autoCapitalize="off"
          autoCorrect="off"
          spellCheck={false}
        />
      )}
    </Dialog>
  );
}
