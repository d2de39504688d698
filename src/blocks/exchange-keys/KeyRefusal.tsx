import { refusalText } from '#core/format/refusalText';
import { isUnanswered } from '#core/http/readApiError';
import { RichText } from '#i18n/RichText';
import { useTranslate } from '#i18n/useTranslate';
import type { KeyMode } from '#records/units';
import { Button } from '#ui/Button';
import { Note } from '#ui/Note';
import { showRefusal } from '#ui/showRefusal';
import type { KeyOutcome } from './useSaveKey';

interface KeyRefusalProps extends KeyOutcome {
  /** Sends the key again, in the mode that it belongs to. Without this the user chooses that mode and saves again. */
  readonly onUseMode?: (mode: KeyMode) => void;
}

/** Says why a key was not stored. */
export function KeyRefusal({ mode, verdict, error, onUseMode }: KeyRefusalProps) {
  const t = useTranslate();
  if (!verdict) {
    // After a lost answer the key may be stored, so the note must not say that it failed.
    if (isUnanswered(error)) {
      return (
        <Note ref={showRefusal} tone="warn" role="alert">
          <span className="vh">⚠ </span>
          {refusalText(error)}
        </Note>
      );
    }
    return (
      <Note ref={showRefusal} tone="bad" role="alert">
        <span className="vh">✗ </span>
        <b className="m">{t('connectKey.submitErrorTitle')}</b> <br />
        {refusalText(error, { fallback: t('connectKey.submitErrorFallback') })}
      </Note>
    );
  }
  const { verdict: kind, message, detected_mode: detected } = verdict;
  if (kind === 'ok') return null;
  if (kind === 'invalid' || !detected) {
    return (
      <Note ref={showRefusal} tone="bad" role="alert">
        <span className="vh">✗ </span>
        <b className="m">{t('connectKey.invalidTitle')}</b> {message} <br />
        {t('connectKey.invalidHint', { mode })}
      </Note>
    );
  }
  const detectedUpper = detected.toUpperCase();
  return (
    <Note
      ref={showRefusal}
      tone="warn"
      role="alert"
      end={
        onUseMode && (
          <Button look="primary" onClick={() => onUseMode(detected)}>
            {t('onboarding.envMismatchUse', { mode: detectedUpper })}
          </Button>
        )
      }
    >
      <span className="vh">⚠ </span>
      <RichText
        text={onUseMode ? 'onboarding.envMismatch' : 'connectKey.envMismatch'}
        tags={{ b: (run) => <b>{run}</b> }}
        values={{ detected, detectedUpper, effective: mode }}
      />
    </Note>
  );
}
