/*
 * Draws the section of a DCA bot's page that lists its entry filters and the side each is set to.
 * The bot's filter list drives the rows: an id becomes a name through two maps and a side through
 * `filterChoice`. How the filters combine and their timeframe follow if the list has entries;
 * otherwise one quiet row says there are none. The number of buys and the closing note appear in
 * both cases.
 */
import { forDirection } from '#core/data/bots/forDirection';
import { filterSideText } from '#core/format/filterSideText';
import { shortTfLabel } from '#core/format/timeframeLabels';
import type { DcaBot } from '#engines/bots/DcaBot';
import { filterChoice } from '#engines/bots/signalFilterChoices';
import { useTranslate } from '#i18n/useTranslate';
import { KeyValue } from '#ui/KeyValue';
import { PanelHead } from '#ui/PanelHead';
import { StatusChip } from '#ui/StatusChip';

/**
 * Names that read the same in every language. An id found in neither map is shown raw by `nameOf`,
 * so an unknown filter still gets a row.
 */
const NAMES: ReadonlyMap<string, string> = new Map([
  ['ema_cross', 'EMA cross'],
  ['ma_position', 'EMA'],
  ['rsi_signal', 'RSI'],
  ['bb_filter', 'Bollinger Bands'],
  ['macd_signal', 'MACD'],
  ['stoch_signal', 'Stochastic'],
  ['cci_signal', 'CCI'],
  ['mfi_signal', 'MFI'],
  ['adx_signal', 'ADX'],
]);
/**
 * Text keys of names that need translating. `nameOf` looks here first, so an id in both maps would
 * show the translated name.
 */
const NAME_KEYS: ReadonlyMap<string, string> = new Map([
  ['zone_filter', 'botDetail.filterHealth.flt.zone'],
  ['wick_filter', 'botDetail.filterHealth.flt.wick'],
]);

/** Conditions of a DCA bot's entry filters. Whether they are met at the moment is only in its log. */
export function FilterHealth({ bot }: { readonly bot: DcaBot }) {
  const t = useTranslate();
  const { signalFilters, signalFilterParams, signalFilterTf, combineLogic, direction, buysCount } = bot;
  // The direction goes in next to the stored parameters. If no side comes back, the row shows the
  // name alone.
  const sideOf = (filter: string) => filterChoice(signalFilterParams, filter, direction === 'short');
  const nameOf = (filter: string) => {
    const key = NAME_KEYS.get(filter);
    return key ? t(key) : (NAMES.get(filter) ?? filter);
  };
  // Chooses between two hint texts. A side other than `above`, or none, leads to the plain
  // `maPositionHint` key, which `forDirection` then fits to the bot's direction.
  const isAbove = sideOf('ma_position') === 'above';
  return (
    <section>
      <PanelHead title={t('botDetail.aside.dca.title')} />
      <dl className="body">
        {signalFilters.map((filter) => {
          const side = sideOf(filter);
          return (
            <KeyValue
              key={filter}
              label={
                <>
                  <span className="m">{nameOf(filter)}</span>
                  {side && ` · ${filterSideText(filter, side)}`}
                </>
              }
            >
              <StatusChip tone="bull">{t('botDetail.filterHealth.on')}</StatusChip>
            </KeyValue>
          );
        })}
        {signalFilters.length > 0 ? (
          <>
            <KeyValue label={t('botDetail.filterHealth.combine')}>
              {t(combineLogic === 'OR' ? 'botDetail.filterHealth.combineOr' : 'botDetail.filterHealth.combineAnd')}
            </KeyValue>
            <KeyValue label={t('botDetail.filterHealth.tf')}>{shortTfLabel(signalFilterTf)}</KeyValue>
          </>
        ) : (
          <KeyValue label={t('botDetail.filterHealth.none')}>
            <StatusChip tone="quiet">{t('botDetail.filterHealth.off')}</StatusChip>
          </KeyValue>
        )}
        <KeyValue label={t(forDirection('botDetail.filterHealth.buys', bot))}>
          <span className="n">{buysCount}</span>
        </KeyValue>
      </dl>
      <div className="body">
        {signalFilters.includes('ma_position') && (
          <p className="mu sm">
            {t(forDirection(`botDetail.filterHealth.maPositionHint${isAbove ? 'Above' : ''}`, bot))}
          </p>
        )}
        <p className="mu sm">{t('botDetail.filterHealth.liveNote')}</p>
      </div>
    </section>
  );
}
