import { useState } from 'react';
import { preferredExchange } from '#core/data/preferredExchange';
import { useLiveValue } from '#core/query/liveValue';
import { useTranslate } from '#i18n/useTranslate';
import { Modal } from '#ui/overlays/Modal';
import { useDragDown } from '#ui/overlays/useDragDown';
import { usePhoneWidth } from '#ui/usePhoneWidth';
import { PickerList } from './PickerList';
import type { PickerTab } from './usePickerRows';
import './pairPicker.css';

interface PairPickerProps {
  readonly open: boolean;
  readonly onClose: () => void;
  readonly onSelect: (symbol: string) => void;
  /** The pair in use, which is marked. */
  readonly activeSymbol?: string;
  /** Exchange whose markets are listed. By default the preferred one. */
  readonly exchange?: string;
}

/** Dialog or sheet in which a pair is chosen. While it stays mounted, it opens on the tab that was used last. */
export function PairPicker({ open, onClose, onSelect, activeSymbol, exchange }: PairPickerProps) {
  const t = useTranslate();
  const preferred = useLiveValue(preferredExchange);
  const [tab, setTab] = useState<PickerTab>('populer');
  const isPhone = usePhoneWidth();
  const drag = useDragDown(onClose);
  return (
    <Modal
      kind={isPhone ? 'sheet' : 'dialog'}
      open={open}
      onOpenChange={(next) => next || onClose()}
      label={t('pairPicker.dialogLabel')}
      className="pp-sheet"
      backdropClassName="pp-backdrop"
    >
      {isPhone && <div className="grip" {...drag} />}
      <PickerList
        tab={tab}
        onTab={setTab}
        exchange={exchange || preferred}
        activeSymbol={activeSymbol}
        onChoose={(symbol) => {
          onSelect(symbol);
          onClose();
        }}
      />
    </Modal>
  );
}
