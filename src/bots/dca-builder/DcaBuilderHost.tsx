import { ArrowLeft } from 'lucide-react';
import { useState } from 'react';
import { lazyScreen } from '#blocks/screens/lazyScreen';
import { AvailableBalance } from '#bots/builder/AvailableBalance';
import { useExchangeBalance } from '#bots/builder/useExchangeBalance';
import { preferredExchange } from '#core/data/preferredExchange';
import { useLiveValue } from '#core/query/liveValue';
import { useTranslate } from '#i18n/useTranslate';
import { MAIN_EXCHANGE } from '#records/exchanges';
import { IconButton } from '#ui/IconButton';
import { Tabs } from '#ui/Tabs';
import DcaBuilder from './DcaBuilder';
import './dcaBuilderHost.css';

const DcaLiteBuilder = lazyScreen(() => import('./DcaLiteBuilder'));

export interface DcaBuilderHostProps {
  readonly onClose: () => void;
}

/** Builder page for a new DCA bot, with the full or the lite builder. Each starts with a new form when it is chosen. */
export default function DcaBuilderHost({ onClose }: DcaBuilderHostProps) {
  const t = useTranslate();
  const [mode, setMode] = useState('pro');
  const preferred = useLiveValue(preferredExchange) || MAIN_EXCHANGE;
  // Exchange that the form has reported. A begun form keeps it when the user's preferred exchange changes.
  const [chosen, setChosen] = useState('');
  const exchange = chosen || preferred;
  const { available } = useExchangeBalance(exchange);
  return (
    <div className="dca-host">
      <Tabs
        label="DCA builder mode"
        tall
        tabs={[
          { value: 'lite', label: 'Lite' },
          { value: 'pro', label: 'Pro' },
        ]}
        value={mode}
        onChange={setMode}
        start={
          <>
            <IconButton icon={ArrowLeft} label={t('ui.back')} onClick={onClose} />
            <h1>{t('dcaBuilder.newTitle')}</h1>
          </>
        }
        end={<AvailableBalance exchange={exchange} available={available} />}
      >
        {mode === 'lite' ? (
          <DcaLiteBuilder onExchange={setChosen} onClose={onClose} />
        ) : (
          <DcaBuilder onExchange={setChosen} onClose={onClose} />
        )}
      </Tabs>
    </div>
  );
}
