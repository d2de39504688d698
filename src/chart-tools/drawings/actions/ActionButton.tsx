import { useTranslate } from '#i18n/useTranslate';
import { Button } from '#ui/Button';
import type { Drawing as Icon } from '#ui/Icon';

interface ActionButtonProps {
  readonly icon: Icon;
  /** What the keys of its two texts in `drawingTools` begin with. */
  readonly name: string;
  /** Every drawing has it. */
  readonly isCommon?: boolean;
  readonly pressed?: boolean;
  readonly busy?: boolean;
  /** Why it is off. */
  readonly offBecause?: string | false;
  readonly onClick: () => void;
}

export function ActionButton({ icon, name, isCommon, pressed, busy, offBecause, onClick }: ActionButtonProps) {
  const t = useTranslate();
  return (
    <Button
      look="quiet"
      icon={icon}
      className={isCommon ? 'common' : undefined}
      title={offBecause || t(`drawingTools.${name}Title`)}
      disabled={Boolean(offBecause)}
      busy={busy}
      aria-pressed={pressed}
      // A double click does it once.
      onClick={(event) => event.detail < 2 && onClick()}
    >
      <span>{t(`drawingTools.${name}Label`)}</span>
    </Button>
  );
}
