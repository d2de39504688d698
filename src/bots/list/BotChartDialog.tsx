/*
 * Puts a chart, passed in as children, into a dialog titled with the bot's pair. Beside the title
 * stand the preset, the exchange's display name and the detail, and empty ones are dropped
 * together with their separator. One footer button closes the dialog, the other also leads to the
 * pair through openPair.
 */
import type { ReactNode } from 'react';
import { openPair } from '#blocks/screens/openPair';
import type { NavigateTab } from '#blocks/screens/TabScreenProps';
import { exchangeDisplayName } from '#core/format/exchangeNames';
import type { BotCommon } from '#engines/bots/BotCommon';
import { useTranslate } from '#i18n/useTranslate';
import { Button } from '#ui/Button';
import { Dialog } from '#ui/overlays/Dialog';

interface BotChartDialogProps {
  readonly bot: Pick<BotCommon, 'pair' | 'preset' | 'exchange'>;
  /** Shown after preset and exchange. */
  readonly detail?: string;
  readonly open: boolean;
  readonly onClose: () => void;
  /**
   * Handed on to openPair, which gets only the pair as its symbol.
   */
  readonly onNav: NavigateTab;
  /** Chart of the bot. */
  readonly children: ReactNode;
}

/** Chart of a bot, with the settings that the bot had when the dialog was opened. */
export function BotChartDialog({ bot, detail, open, onClose, onNav, children }: BotChartDialogProps) {
  const t = useTranslate();
  const { pair, preset, exchange } = bot;
  return (
    <Dialog
      open={open}
      onClose={onClose}
      width={760}
      title={pair}
      besideTitle={
        <span className="mu sm">{[preset, exchangeDisplayName(exchange), detail].filter(Boolean).join(' · ')}</span>
      }
      footer={
        <>
          <Button look="quiet" onClick={onClose}>
            {t('ui.close')}
          </Button>
          <Button
            onClick={() => {
              // Closes before going to the pair, so that the dialog does not stay open over the
              // screen it leads to.
              onClose();
              openPair({ symbol: pair }, onNav);
            }}
          >
            {t('gridList.openInTrade')}
          </Button>
        </>
      }
    >
      {children}
    </Dialog>
  );
}
