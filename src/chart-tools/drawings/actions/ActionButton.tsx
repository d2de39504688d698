import { useTranslate } from '#i18n/useTranslate';
import { Button } from '#ui/Button';
import type { Drawing as Icon } from '#ui/Icon';

interface ActionButtonProps {
  readonly icon: Icon;
  /** Start of its two keys in `drawingTools`: `…Title` and `…Label`. */
  readonly name: string;
  /** For actions that every drawing has. A narrow chart shows only their icons. */
  readonly isCommon?: boolean;
  readonly pressed?: boolean;
  readonly busy?: boolean;
  /** Why the button is disabled. */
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
      // Ignores the second click of a double click.
      onClick={(event) => event.detail < 2 && onClick()}
    >
      <span>{t(`drawingTools.${name}Label`)}</span>
    </Button>
  );
}
