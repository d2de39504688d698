import { ArrowDownRight, ArrowUpRight } from 'lucide-react';
import { memo } from 'react';
import { useTranslate } from '#i18n/useTranslate';
import type { Direction } from '#records/units';
import { Segmented } from '#ui/Segmented';
import type { DcaAct } from './dcaForm';

interface DirectionChoiceProps {
  readonly direction: Direction;
  readonly act: DcaAct;
}

export const DirectionChoice = memo(function DirectionChoice({ direction, act }: DirectionChoiceProps) {
  const t = useTranslate();
  return (
    <div className="direction">
      <Segmented
        label={t('dcaBuilder.directionLabel')}
        look="direction"
        value={direction}
        segments={[
          { value: 'long', label: t('dcaBuilder.directionLong'), tone: 'bull', icon: ArrowUpRight },
          { value: 'short', label: t('dcaBuilder.directionShort'), tone: 'bear', icon: ArrowDownRight },
        ]}
        onChange={(next) => act(() => ({ direction: next }))}
      />
    </div>
  );
});
