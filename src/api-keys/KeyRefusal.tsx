/*
 * Turns the outcome of a failed save into a note, either from the verdict on the key or, without
 * one, from the error. Each note gets `show` as its ref, so it scrolls into view when it is
 * mounted.
 */
import type { KeyOutcome } from '#blocks/exchange-keys/useSaveKey';
import { refusalText } from '#core/format/refusalText';
import { RichText } from '#i18n/RichText';
import { useTranslate } from '#i18n/useTranslate';
import { Note } from '#ui/Note';

/** On a phone it stands below what is in sight. */
const show = (note: HTMLElement | null) => note?.scrollIntoView({ block: 'nearest' });

/** Why a key was not stored. */
export function KeyRefusal({ mode, verdict, error }: KeyOutcome) {
  const t = useTranslate();
  // Without a verdict there is no judgement on the key itself, so the text comes from the error,
  // with a general fallback.
  if (!verdict) {
    return (
      <Note ref={show} tone="bad" role="alert">
        <span className="vh">✗ </span>
        <b className="m">{t('connectKey.submitErrorTitle')}</b>{' '}
        {refusalText(error, { fallback: t('connectKey.submitErrorFallback') })}
      </Note>
    );
  }
  const { verdict: kind, message, detected_mode: detected } = verdict;
  if (kind === 'ok') return null;
  // The mismatch text needs the detected mode. Without it, the note falls back to the message of
  // the verdict.
  return kind === 'env_mismatch' && detected ? (
    <Note ref={show} tone="warn" role="alert">
      <span className="vh">⚠ </span>
      <RichText
        text="connectKey.envMismatch"
        tags={{ b: (run) => <b>{run}</b> }}
        values={{ detected, detectedUpper: detected.toUpperCase(), effective: mode }}
      />
    </Note>
  ) : (
    <Note ref={show} tone="bad" role="alert">
      <b className="m">{t('connectKey.invalidTitle')}</b> {message}
    </Note>
  );
}
