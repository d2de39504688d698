/*
 * Lets the user switch a bot between long and short. The component holds no state: the value comes
 * from the plan, and a choice goes back as a function that returns just the changed `direction`.
 */
import { ArrowDownRight, ArrowUpRight } from 'lucide-react';
import { memo } from 'react';
import { useTranslate } from '#i18n/useTranslate';
import type { Direction } from '#records/units';
import { Segmented } from '#ui/Segmented';

interface DirectionChoiceProps {
  readonly direction: Direction;
  /** Whether the bot exists, and so keeps its direction. */
  readonly isFixed?: boolean;
  /** Fits the `act` of both DCA builders. */
  readonly act: (change: () => { readonly direction: Direction }) => void;
}

/**
 * `memo` skips renders as long as the props stay the same, which helps only if the caller passes a
 * stable `act`.
 */
export const DirectionChoice = memo(function DirectionChoice({ direction, isFixed, act }: DirectionChoiceProps) {
  const t = useTranslate();
  const label = t('dcaBuilder.directionLabel');
  // A fixed direction stays visible but disabled, with a title that gives the reason. If `isFixed`
  // is left out, the choice is open.
  return (
    <div className="direction">
      <Segmented
        label={label}
        look="direction"
        value={direction}
        segments={[
          { value: 'long', label: t('dcaBuilder.directionLong'), tone: 'bull', icon: ArrowUpRight },
          { value: 'short', label: t('dcaBuilder.directionShort'), tone: 'bear', icon: ArrowDownRight },
        ]}
        disabled={isFixed}
        title={isFixed ? t('dcaBuilder.frozenChipTitle', { label }) : undefined}
        onChange={(next) => act(() => ({ direction: next }))}
      />
    </div>
  );
});
