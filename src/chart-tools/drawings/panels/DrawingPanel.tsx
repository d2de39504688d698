import { X } from 'lucide-react';
import type { ReactNode } from 'react';
import { PutAt } from '#charting/places';
import { useTranslate } from '#i18n/useTranslate';
import { IconButton } from '#ui/IconButton';
import { useClosable } from '#ui/overlays/useClosable';
import { usePhoneWidth } from '#ui/usePhoneWidth';
import './drawingPanel.css';

interface DrawingPanelProps {
  /** Name for screen readers. */
  readonly label: string;
  readonly title: string;
  readonly onClose: () => void;
  readonly children: ReactNode;
}

/** Settings of drawings, under the actions of the selected one. On phones they are at the lower edge. */
export function DrawingPanel({ label, title, onClose, children }: DrawingPanelProps) {
  const t = useTranslate();
  useClosable(true, onClose);
  return (
    <PutAt place={usePhoneWidth() ? 'stage' : 'hint'} order={60}>
      <div className="drawing-panel" role="dialog" aria-label={label}>
        <header>
          <b>{title}</b>
          <IconButton icon={X} label={t('ui.close')} onClick={onClose} />
        </header>
        <div className="rows scroll">{children}</div>
      </div>
    </PutAt>
  );
}
