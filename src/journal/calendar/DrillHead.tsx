import { ArrowLeft } from 'lucide-react';
import type { ReactNode } from 'react';
import { useTranslate } from '#i18n/useTranslate';
import { IconButton } from '#ui/IconButton';
import './drillHead.css';

interface Place {
  readonly label: string;
  /** Goes back to this place. */
  readonly onGo?: () => void;
}

interface DrillHeadProps {
  /** Path from the whole period to the current view. */
  readonly places: readonly Place[];
  /** Content at the right end. */
  readonly end?: ReactNode;
}

export function DrillHead({ places, end }: DrillHeadProps) {
  const t = useTranslate();
  const onBack = places.at(-2)?.onGo;
  return (
    <header className="head drill-head">
      {onBack && <IconButton icon={ArrowLeft} label={t('ui.back')} onClick={onBack} />}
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
