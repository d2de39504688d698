import { useStore } from 'zustand';
import { practiceStore } from '#core/stores/practiceStore';
import { useTranslate } from '#i18n/useTranslate';
import type { Direction } from '#records/units';
import { Button } from '#ui/Button';
import type { PracticeLine } from './linePriceFromPct';
import { practiceLineToggles } from './practiceLineToggles';

interface LineButtonProps {
  readonly line: PracticeLine;
  readonly side: Direction;
  readonly children: string;
  /** Called with the reason if the line was refused, otherwise with null. */
  readonly onResult: (refusal: string | null) => void;
}

/** Places a line on the chart or removes it. On while there is a line, of a draft, an order or the position. */
export function LineButton({ line, side, children, onResult }: LineButtonProps) {
  const t = useTranslate();
  const isOn = useStore(practiceStore, (practice) => practiceLineToggles(practice).priceOf(line) !== null);
  return (
    <Button
      className="line-button"
      title={t('replayPaper.garisDiChart')}
      aria-pressed={isOn}
      onClick={() => onResult(practiceLineToggles().toggle(line, side))}
    >
      {children}
    </Button>
  );
}
