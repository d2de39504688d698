/*
 * Shows a note about paper trading with a field for the starting balance, whose typed value goes
 * through `setPaperEquity` to `act`.
 */
import { setPaperEquity } from '#engines/bots/dcaActs';
import { useTranslate } from '#i18n/useTranslate';
import { Note } from '#ui/Note';
import { NumberField } from '#ui/NumberField';
import type { DcaAct } from './dcaForm';

interface PaperEquityProps {
  readonly equity: number;
  readonly act: DcaAct;
}

/** Starting balance of a paper bot. */
export function PaperEquity({ equity, act }: PaperEquityProps) {
  const t = useTranslate();
  // The field is set up for whole dollars from 10 to 10,000,000, with steps of 100.
  return (
    <Note
      className="paper-equity"
      end={
        <NumberField
          label={t('dcaPaper.startEquityLabel')}
          unit="$"
          value={equity}
          min={10}
          max={10_000_000}
          step={100}
          decimals={0}
          onChange={(typed) => act(setPaperEquity(typed))}
        />
      }
    >
      <span className="vh">🧪 </span>
      {t('dcaPaper.builderNote')}
    </Note>
  );
}
