import { ChevronLeft, ChevronRight } from 'lucide-react';
import { useTranslate } from '#i18n/useTranslate';
import { Icon } from '#ui/Icon';
import { DrawingBar, type DrawingBarProps } from './DrawingBar';

interface DrawingRailProps extends DrawingBarProps {
  readonly isOpen: boolean;
  readonly onOpen: (isOpen: boolean) => void;
}

/** The tools at the left of a wide chart, behind a tab that opens them. */
export function DrawingRail({ isOpen, onOpen, ...props }: DrawingRailProps) {
  const t = useTranslate();
  return (
    <div className="drawing-rail">
      {isOpen && (
        // biome-ignore lint/a11y/useSemanticElements: a fieldset is for forms
        <div role="group" className="drawing-bar" aria-label={t('chartCard.railTools')}>
          <DrawingBar {...props} side="right" />
        </div>
      )}
      <button
        type="button"
        className="rail-tarik"
        title={t('chartCard.railTools')}
        aria-label={t('chartCard.railTools')}
        aria-expanded={isOpen}
        onClick={({ detail }) => detail < 2 && onOpen(!isOpen)}
      >
        <Icon of={isOpen ? ChevronLeft : ChevronRight} size="s" />
      </button>
    </div>
  );
}
