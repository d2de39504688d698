/*
 * Takes a signal as typed or pasted text and keeps it in `pasteText` of the form. Writing reads no
 * prices out of the text: that waits for the parse button, after which useSignalParser hands the
 * fields to `applyParsedSignal`. Writing and clearing both call `forget` first, so that a late
 * answer about the old text cannot fill the form.
 */
import { ClipboardPaste } from 'lucide-react';
import { signalDraftStore } from '#core/stores/signalDraftStore';
import type { SignalFields } from '#engines/orders/parseSignalText';
import { NEW_SIGNAL, NO_PRICES } from '#engines/orders/SignalForm';
import { useTranslate } from '#i18n/useTranslate';
import { Button } from '#ui/Button';
import { IconButton } from '#ui/IconButton';
import { InfoBadge } from '#ui/InfoBadge';
import { TextArea } from '#ui/TextArea';
import type { OwnSignalForm } from './useSignalForm';
import { useSignalParser } from './useSignalParser';

/**
 * When `isShown` turns false, a reading that is still under way is dropped. `onClear` is called
 * after form and draft have been emptied.
 */
interface SignalPasteProps extends OwnSignalForm {
  readonly isShown: boolean;
  readonly applyParsedSignal: (signal: SignalFields) => void;
  readonly onClear: () => void;
}

/** A signal as text, from any channel. */
export function SignalPaste({ isShown, form, change, applyParsedSignal, onClear }: SignalPasteProps) {
  const t = useTranslate();
  const { isReading, handleSignalParse, forget } = useSignalParser(isShown, applyParsedSignal);
  const { pasteText, sigEntry, sigSL, sigTp1, sigTp2, sigTp3 } = form;
  // Prices count as well as the text, so a form filled in by hand can also be cleared.
  const isEmpty = [pasteText, sigEntry, sigSL, sigTp1, sigTp2, sigTp3].every((text) => text === '');

  /** Another text empties the prices of the last one. While a text is being deleted, they stay. */
  function write(text: string): void {
    forget();
    // Shortening "long 100" to "long 10" leaves a beginning of the old text, so the prices stay.
    // Changing it to "long 101" does not, so they are emptied. Trailing spaces are ignored, and an
    // empty text counts as deleted.
    const isDeleted = pasteText.startsWith(text.trimEnd());
    change({ pasteText: text, ...(!isDeleted && NO_PRICES) });
  }

  async function pasteFromClipboard(): Promise<void> {
    // Some browsers have no clipboard access, and users may refuse it. They can still paste by hand.
    const text = await navigator.clipboard?.readText?.().catch(() => '');
    // No clipboard, a refusal and an empty clipboard all end here without touching the present
    // text.
    if (text) write(text);
  }

  /** Clears the signal, but not the options for waiting. */
  function clear(): void {
    forget();
    const { signalKind, signalTF, signalBand, signalWick, signalExpire, sigRangeMode } = form;
    // The kept options must follow NEW_SIGNAL in the spread, or its values would replace them.
    change({ ...NEW_SIGNAL, signalKind, signalTF, signalBand, signalWick, signalExpire, sigRangeMode });
    // A draft left in the store would fill a form again when a panel of its pair mounts.
    signalDraftStore.getState().clear();
    onClear();
  }

  return (
    <div className="paste">
      <TextArea
        label={t('orderPanel.pasteSignalTitle')}
        info={<InfoBadge text={t('orderPanel.signalPasteInfo')} label={t('orderPanel.signalPasteInfoAria')} />}
        rows={2}
        placeholder={t('orderPanel.pastePlaceholder')}
        value={pasteText}
        onChange={(event) => write(event.target.value)}
      />
      <div className="paste-row">
        <IconButton icon={ClipboardPaste} label={t('orderPanel.autoPasteTitle')} onClick={pasteFromClipboard} />
        <span className="lab">{t('orderPanel.parserAutoDetect')}</span>
        <Button look="quiet" size="sm" disabled={isEmpty} onClick={clear}>
          {t('orderPanel.clearLabel')}
        </Button>
        <Button size="sm" busy={isReading} disabled={pasteText === ''} onClick={() => handleSignalParse(pasteText)}>
          {t('orderPanel.parseLabel')}
        </Button>
      </div>
    </div>
  );
}
