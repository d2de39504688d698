import { ArrowLeft } from 'lucide-react';
import type { ReactNode } from 'react';
import { useTranslate } from '#i18n/useTranslate';
import { IconButton } from './IconButton';
import './screenHead.css';

interface ScreenHeadProps {
  readonly title: string;
  /** Shown beside the title if there is room: "8 active · 9 total". */
  readonly detail?: ReactNode;
  readonly onBack?: () => void;
  /** Search and filters. On a phone they get a row of their own. */
  readonly children?: ReactNode;
  /** The screen's only primary button. */
  readonly action?: ReactNode;
}

/** First line of a screen: its title, its filters and its main action. */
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
