import { useMemo } from 'react';
import { numberOrNull } from '#base/numberOrNull';
import { openPair } from '#blocks/screens/openPair';
import type { NavigateTab } from '#blocks/screens/TabScreenProps';
import { GridMiniChart } from '#bots/charts/GridMiniChart';
import { gridBotLines } from '#bots/charts/gridBotLines';
import { tickerQuery } from '#core/data/market';
import { exchangeDisplayName } from '#core/format/exchangeNames';
import { useServiceQuery } from '#core/query/useServiceQuery';
import type { GridBot } from '#engines/bots/GridBot';
import { generateGridLevels } from '#engines/bots/generateGridLevels';
import { useTranslate } from '#i18n/useTranslate';
import { Button } from '#ui/Button';
import { Dialog } from '#ui/overlays/Dialog';

interface GridChartDialogProps {
  readonly bot: GridBot;
  readonly open: boolean;
  readonly onClose: () => void;
  readonly onNav: NavigateTab;
}

/** A grid bot on its chart, as it was when the dialog was opened. */
export function GridChartDialog({ bot, open, onClose, onNav }: GridChartDialogProps) {
  const t = useTranslate();
  const { pair, exchange, lowRange, highRange, gridCount, gridSpacingMode } = bot;
  const mmr = numberOrNull(useServiceQuery(tickerQuery(pair, exchange)).data?.mmr) ?? undefined;
  const levels = useMemo(
    () => generateGridLevels(lowRange, highRange, gridCount, gridSpacingMode),
    [lowRange, highRange, gridCount, gridSpacingMode],
  );
  const { lines, legend, warns } = useMemo(() => gridBotLines(bot, levels, t, mmr), [bot, levels, t, mmr]);
  return (
    <Dialog
      open={open}
      onClose={onClose}
      width={760}
      title={pair}
      besideTitle={
        <span className="mu sm">
          {bot.preset} · {exchangeDisplayName(exchange)} · {gridCount} grids
        </span>
      }
      closeLabel={t('gridList.close')}
      footer={
        <>
          <Button look="quiet" onClick={onClose}>
            {t('gridList.close')}
          </Button>
          <Button
            onClick={() => {
              onClose();
              openPair({ symbol: pair }, onNav);
            }}
          >
            {t('gridList.openInTrade')}
          </Button>
        </>
      }
    >
      <GridMiniChart
        symbol={pair}
        exchange={exchange}
        gridLevels={levels}
        overlayLines={lines}
        warnChips={warns}
        legend={legend}
        initialTf="60"
        height={300}
      />
    </Dialog>
  );
}
