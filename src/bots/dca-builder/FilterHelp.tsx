/*
 * Provides the two halves of an explanation that stands apart from its question mark: the button
 * that toggles it and the note that shows it. Neither knows the other; the parent holds the
 * `Explained` keys and decides what is open.
 */
import { X } from 'lucide-react';
import { useTranslate } from '#i18n/useTranslate';
import { Icon } from '#ui/Icon';
import { IconButton } from '#ui/IconButton';
import { Note } from '#ui/Note';
import { QuestionMark } from '#ui/QuestionMark';

/** Text keys in `dcaBuilder`. */
export interface Explained {
  readonly about: string;
  readonly text: string;
}

interface FilterHelpProps {
  readonly about: string;
  readonly isOpen: boolean;
  readonly onToggle: () => void;
}

/** Question mark that shows an explanation below all filters. */
export function FilterHelp({ about, isOpen, onToggle }: FilterHelpProps) {
  const t = useTranslate();
  // `detail` is the click count of the event. A press from the keyboard has 0 and a single click
  // 1, so both toggle.
  return (
    <button
      type="button"
      className="tip"
      aria-label={`${t('signalMenu.infoAria')} ${t(`dcaBuilder.${about}`)}`}
      aria-expanded={isOpen}
      // The second press of a double click would close the explanation again.
      onClick={({ detail }) => detail < 2 && onToggle()}
    >
      <span className="vh">?</span>
      <Icon of={QuestionMark} />
    </button>
  );
}

/** Scrolls the explanation into view. */
const showWhole = (note: HTMLElement | null) => note?.scrollIntoView({ block: 'nearest' });

interface FilterNoteProps {
  readonly explained: Explained;
  readonly onClose: () => void;
}

/**
 * The key makes React mount a new note for each explanation, which calls `showWhole` again and
 * scrolls to the new text. `showWhole` stands outside the component so that it stays the same
 * function; one made on each render would scroll on each render.
 */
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
