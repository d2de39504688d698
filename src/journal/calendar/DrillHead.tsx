import { ArrowLeft } from 'lucide-react';
import type { ReactNode } from 'react';
import { useTranslate } from '#i18n/useTranslate';
import { IconButton } from '#ui/IconButton';
import './drillHead.css';

interface Place {
  readonly label: string;
  /** The way back to it. */
  readonly onGo?: () => void;
}

interface DrillHeadProps {
  /** From the whole period to what is being shown. */
  readonly places: readonly Place[];
  /** At the right end. */
  readonly end?: ReactNode;
}

export function DrillHead({ places, end }: DrillHeadProps) {
  const t = useTranslate();
  const onBack = places.at(-2)?.onGo;
  return (
    <header className="head drill-head">
      {onBack && <IconButton icon={ArrowLeft} label={t('journal.timeDrill.back')} onClick={onBack} />}
      {places.slice(0, -1).map(({ label, onGo }) => (
        <button key={label} type="button" className="link" onClick={onGo}>
          {label}
        </button>
      ))}
      <h2>{places.at(-1)?.label}</h2>
      {end && <div className="end">{end}</div>}
    </header>
  );
}
