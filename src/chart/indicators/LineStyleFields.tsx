/*
 * Offers the width and the style for the lines of one entry. Both are stored on the entry, not on
 * a line, and a choice passes a changed copy of the entry to onChange.
 */
import { type IndicatorEntry, LINE_STYLES, LINE_WIDTHS } from '#engines/indicators/indicatorConfig';
import { useTranslate } from '#i18n/useTranslate';
import { Select } from '#ui/overlays/Select';

/**
 * Needs a key for each of LINE_STYLES, because the choices look up their names here.
 */
const STYLE_NAMES = {
  solid: 'chartCard.styleSolid',
  dashed: 'chartCard.styleDashed',
  dotted: 'chartCard.styleDotted',
};

interface LineStyleFieldsProps {
  readonly entry: IndicatorEntry;
  readonly onChange: (entry: IndicatorEntry) => void;
}

export function LineStyleFields({ entry, onChange }: LineStyleFieldsProps) {
  const t = useTranslate();
  // An entry without these values shows 2 and solid, but they are not written to it: choosing
  // dashed leaves an unset width unset.
  return (
    <>
      <span title="Width">
        <Select
          aria-label="Width"
          look="box"
          choices={LINE_WIDTHS.map((width) => ({ value: width, label: `${width}px` }))}
          value={entry.width ?? 2}
          onChange={(width) => onChange({ ...entry, width })}
        />
      </span>
      <span title="Line style">
        <Select
          aria-label="Line style"
          look="box"
          choices={LINE_STYLES.map((style) => ({ value: style, label: t(STYLE_NAMES[style]) }))}
          value={entry.lineStyle ?? 'solid'}
          onChange={(lineStyle) => onChange({ ...entry, lineStyle })}
        />
      </span>
    </>
  );
}
