/*
 * Sorts the named results of a backtest into figures, a line of context and two lists of remarks.
 * A name that no constant here mentions becomes a figure, so a new result shows up without a
 * change to this component. Labels and texts come from `backtestLabel` and `formatBacktestValue`,
 * which cope with unknown names as well.
 */
import { numberOrNull } from '#base/numberOrNull';
import { useTranslate } from '#i18n/useTranslate';
import { Figure } from '#ui/Figure';
import { Note } from '#ui/Note';
import { Stat } from '#ui/Stat';
import { backtestLabel, formatBacktestValue } from './backtestValues';
import './backtestResults.css';

/** Results shown in one line below the figures. */
const CONTEXT = [
  'strategy_type',
  'pair',
  'exchange',
  'period_days',
  'period_days_efektif',
  'candles_fetched',
  'tf_basis',
];
/**
 * As figures these would be written out in full, because `formatBacktestValue` joins the items of
 * an array into one text.
 */
const DRAWN = ['price_series', 'buys', 'equity_series'];
/**
 * Names that must not appear among the figures. Add a name here when it gets a place of its own,
 * or it is shown twice.
 */
const NO_FIGURES = new Set([...CONTEXT, ...DRAWN, 'exit_at_idx', 'tidak_disimulasikan', 'catatan_metode']);

/** Results in green or red, by their sign. */
const GAINS = new Set([
  'estimated_pnl_usd',
  'estimated_pnl_pct',
  'estimated_pnl_gross_usd',
  'realized_pnl_usd',
  'unrealized_end_usd',
]);

/**
 * From the ids in `tidak_disimulasikan` to keys in `dcaBuilder`. An id that is absent here is
 * still listed, in its own words.
 */
const NOT_SIMULATED = new Map([
  ['trailing_up', 'btTakSimTrailingUp'],
  ['trailing_down', 'btTakSimTrailingDown'],
  ['trailing_stop', 'btTakSimTrailingStop'],
  ['entry_trigger', 'btTakSimEntryTrigger'],
  ['rem_rugi_harian', 'btTakSimRemHarian'],
  ['jam_beli', 'btTakSimJamBeli'],
  ['beli_pertama', 'btTakSimBeliPertama'],
  ['siklus_non_so', 'btTakSimSiklusNonSo'],
  ['jeda_reentry_dibulatkan', 'btTakSimJedaReentry'],
  ['seed_range_awal_jendela', 'btTakSimSeedAwalJendela'],
  ['sisi_tipis_di_harga_sekarang', 'btTakSimSisiTipis'],
  ['jendela_dipotong', 'btTakSimJendelaDipotong'],
]);
/**
 * The same kind of table for the ids in `catatan_metode`.
 */
const METHOD_NOTES = new Map([
  ['jalur_intralilin_nentuin_rem', 'btMetodeJalurRem'],
  ['likuidasi_pakai_tabel_mmr', 'btMetodeLikuidasi'],
  ['lompatan_antar_lilin', 'btMetodeLompatan'],
  ['kurva_dirangkum', 'btMetodeKurvaRangkum'],
]);

interface BacktestResultsProps {
  /** Results by name. Each kind of bot has its own. */
  readonly result: { readonly [name: string]: unknown };
}

/** All results of a backtest, for any kind of bot. */
export function BacktestResults({ result }: BacktestResultsProps) {
  const t = useTranslate();
  // Only missing values are dropped here; 0 and false stay. The figures, in contrast, keep a null
  // and show it as a dash.
  const context = CONTEXT.filter((key) => result[key] !== undefined && result[key] !== null);
  // Turns a list of ids into list items. Anything but an array counts as empty, which hides the
  // list. The ids serve as React keys too, so each should occur once.
  const named = (ids: unknown, names: ReadonlyMap<string, string>) =>
    (Array.isArray(ids) ? ids : []).map((id) => {
      // For example, 'jam_beli' gives the text of `btTakSimJamBeli`, while an unknown 'foo_bar'
      // reads "foo bar".
      const name = names.get(String(id));
      return <li key={String(id)}>{name ? t(`dcaBuilder.${name}`) : String(id).replaceAll('_', ' ')}</li>;
    });
  const notSimulated = named(result.tidak_disimulasikan, NOT_SIMULATED);
  const notes = named(result.catatan_metode, METHOD_NOTES);
  return (
    <div className="backtest-results">
      <div className="figures">
        {Object.entries(result)
          .filter(([key]) => !NO_FIGURES.has(key))
          .map(([key, value]) => (
            <Stat key={key} label={backtestLabel(key, t)}>
              <Figure
                text={formatBacktestValue(key, value, t)}
                result={GAINS.has(key) ? numberOrNull(value) : undefined}
              />
            </Stat>
          ))}
      </div>
      {notSimulated.length > 0 && (
        <Note tone="warn">
          <b>{t('dcaBuilder.btTakSimHead')}</b> {t('dcaBuilder.btTakSimLead')}
          <ul>{notSimulated}</ul>
        </Note>
      )}
      {context.length > 0 && (
        <p>
          <b>{t('dcaBuilder.btKonteksHead')}:</b>{' '}
          {context.map((key) => `${backtestLabel(key, t)} ${formatBacktestValue(key, result[key], t)}`).join(' · ')}
        </p>
      )}
      <p>
        {t('dcaBuilder.btNet')} {t('dcaBuilder.btMetodeNote')}
      </p>
      {notes.length > 0 && <ul>{notes}</ul>}
    </div>
  );
}
