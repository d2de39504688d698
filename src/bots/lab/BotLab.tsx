/*
 * Frames the screen for paper bots with a heading, two tabs and a button for a new bot. It keeps
 * nothing but the chosen tab; leaving the screen, creating a bot and passing on settings are left
 * to the caller through the props. Only the content of the chosen tab is mounted, so switching
 * tabs discards local state of the other one, such as the filter of the history.
 */
import { Plus } from 'lucide-react';
import { useState } from 'react';
import type { DcaBot } from '#engines/bots/DcaBot';
import { useTranslate } from '#i18n/useTranslate';
import { Button } from '#ui/Button';
import { ScreenHead } from '#ui/ScreenHead';
import { Tabs } from '#ui/Tabs';
import { PaperBotList } from './PaperBotList';
import { PaperHistory } from './PaperHistory';

export interface BotLabProps {
  readonly onBack: () => void;
  readonly onNewPaper: () => void;
  /** Opens the builder for a live bot with the settings of a paper bot. */
  readonly onUseSettings: (draft: DcaBot) => void;
}

/** Paper bots, and the history of all paper bots with their settings. */
export default function BotLab({ onBack, onNewPaper, onUseSettings }: BotLabProps) {
  const t = useTranslate();
  // 'riwayat' is the history, although its label key is `lab.tabBacktest`.
  const [tab, setTab] = useState<'paper' | 'riwayat'>('paper');
  return (
    <div className="plate">
      <ScreenHead title={t('lab.title')} detail={t('lab.subtitle')} onBack={onBack} />
      <section>
        <Tabs
          tall
          label={t('lab.title')}
          tabs={[
            { value: 'paper', label: t('lab.tabPaper') },
            { value: 'riwayat', label: t('lab.tabBacktest') },
          ]}
          value={tab}
          onChange={setTab}
          end={
            <Button look="primary" icon={Plus} onClick={onNewPaper}>
              {t('dcaPaper.newBot')}
            </Button>
          }
        >
          {tab === 'paper' ? <PaperBotList /> : <PaperHistory onUseSettings={onUseSettings} />}
        </Tabs>
      </section>
    </div>
  );
}
