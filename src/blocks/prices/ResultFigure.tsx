import { formatSignedUsd } from '#core/format/signedUsd';
import type { Figure as Amount } from '#core/format/writeNumber';
import { Figure } from '#ui/Figure';

interface ResultFigureProps {
  /** In dollars. */
  readonly amount: Amount;
  readonly className?: string;
}

/** Profit or loss: "+$129.68" in green, "−$60.90" in red, a dash if it is unknown. */
export function ResultFigure({ amount, className }: ResultFigureProps) {
  return <Figure text={formatSignedUsd(amount)} result={amount ?? null} className={className} />;
}
