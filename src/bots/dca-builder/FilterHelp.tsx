import { X } from 'lucide-react';
import { useTranslate } from '#i18n/useTranslate';
import { Icon } from '#ui/Icon';
import { IconButton } from '#ui/IconButton';
import { Note } from '#ui/Note';
import { QuestionMark } from '#ui/QuestionMark';

/** Ends of keys in `dcaBuilder`. */
export interface Explained {
  readonly about: string;
  readonly text: string;
}

interface FilterHelpProps {
  readonly about: string;
  readonly isOpen: boolean;
  readonly onToggle: () => void;
}

/** Opens the explanation below all filters. */
export function FilterHelp({ about, isOpen, onToggle }: FilterHelpProps) {
  const t = useTranslate();
  return (
    <button
      type="button"
      className="tip"
      aria-label={`${t('signalMenu.infoAria')} ${t(`dcaBuilder.${about}`)}`}
      aria-expanded={isOpen}
      // A double click opens it, like any other.
      onClick={({ detail }) => detail < 2 && onToggle()}
    >
      <span className="vh">?</span>
      <Icon of={QuestionMark} />
    </button>
  );
}

/** The sentence that was asked for, wherever the page stands. */
const showWhole = (note: HTMLElement | null) => note?.scrollIntoView({ block: 'nearest' });

interface FilterNoteProps {
  readonly explained: Explained;
  readonly onClose: () => void;
}

export function FilterNote({ explained, onClose }: FilterNoteProps) {
  const t = useTranslate();
  return (
    <Note
      ref={showWhole}
      key={explained.about}
      className="explained"
      role="status"
      end={<IconButton icon={X} label={t('dcaBuilder.filterHelpCloseAria')} onClick={onClose} />}
    >
      <b>{t(`dcaBuilder.${explained.about}`)}</b> {t(`dcaBuilder.${explained.text}`)}
    </Note>
  );
}
