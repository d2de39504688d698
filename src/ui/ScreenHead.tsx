import { ArrowLeft } from 'lucide-react';
import type { ReactNode } from 'react';
import { useTranslate } from '#i18n/useTranslate';
import { IconButton } from './IconButton';
import './screenHead.css';

interface ScreenHeadProps {
  readonly title: string;
  /** Beside the title, where there is room: "8 active · 9 total". */
  readonly detail?: ReactNode;
  readonly onBack?: () => void;
  /** Search and filters. On a phone they have a row of their own. */
  readonly children?: ReactNode;
  /** The one primary button. */
  readonly action?: ReactNode;
}

/** The first line of a screen: its name, what filters it, and what is begun here. */
export function ScreenHead({ title, detail, onBack, children, action }: ScreenHeadProps) {
  const t = useTranslate();
  return (
    <header className="screen-head">
      {onBack && <IconButton icon={ArrowLeft} label={t('ui.back')} onClick={onBack} />}
      <h1>{title}</h1>
      {detail && <span className="detail">{detail}</span>}
      {children && <div className="filters">{children}</div>}
      {action && <div className="action">{action}</div>}
    </header>
  );
}
