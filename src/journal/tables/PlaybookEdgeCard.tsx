/*
 * Compares the average R and the win rate of a playbook with the targets set for it. Results come
 * ready in `agg` or are counted from `entries`, and from there on both take the same path. Each
 * figure is coloured by `reached`, and a line below tells how many trades stand behind them.
 */
import { formatDecimals } from '#core/format/decimals';
import { showFigure } from '#core/format/writeNumber';
import { useTranslate } from '#i18n/useTranslate';
import type { DatedTrade } from '#journal/figures/DatedTrade';
import { meanOf } from '#journal/figures/meanOf';
import { formatR } from '#journal/figures/resultTexts';
import type { Playbook } from '#records/journal';
import { Button } from '#ui/Button';
import { Figure } from '#ui/Figure';
import { Panel, type PanelProps } from '#ui/Panel';
import { PanelHead } from '#ui/PanelHead';
import { Stat } from '#ui/Stat';
import { isFew } from './isFew';
import './playbookEdge.css';

/**
 * `count` includes trades that are neither won nor lost, so it can exceed `wins` plus `losses`.
 */
interface Results {
  readonly avgR: number | null;
  readonly wins: number;
  readonly losses: number;
  readonly count: number;
}

interface PlaybookEdgeCardProps {
  readonly entries?: readonly DatedTrade[];
  /** Results that the service has already counted; used instead of `entries`. */
  readonly agg?: Results;
  readonly playbook?: Playbook | undefined;
  readonly label: string;
  readonly onClear: () => void;
  readonly span?: PanelProps['span'];
}

/**
 * With no entries the three counts are 0, and the average is whatever `meanOf` gives for an empty
 * list.
 */
function resultsOf(entries: readonly DatedTrade[]): Results {
  const outcomes = entries.map(({ trade }) => trade.outcome);
  return {
    avgR: meanOf(entries.map(({ trade }) => trade.r_multiple)),
    wins: outcomes.filter((outcome) => outcome === 'win').length,
    losses: outcomes.filter((outcome) => outcome === 'loss').length,
    count: entries.length,
  };
}

/** Results of a playbook beside its targets. */
export function PlaybookEdgeCard(props: PlaybookEdgeCardProps) {
  const { entries = [], agg, playbook, label, onClear, span = 3 } = props;
  const t = useTranslate();
  const { avgR, wins, losses, count } = agg ?? resultsOf(entries);
  const decided = wins + losses;
  // Undecided trades don't lower the rate: 3 wins and 1 loss among 6 trades give 3 / 4, so 75.
  // With nothing decided the rate is null, which avoids dividing 0 by 0.
  const winRate = decided > 0 ? (wins / decided) * 100 : null;
  const targetR = playbook?.target_r ?? null;
  // Compared with `winRate` as it is, so it has to be in percent: 60, not 0.6.
  const targetWinRate = playbook?.target_win_rate ?? null;
  const percent = (rate: number | null) => showFigure(rate, (number) => `${formatDecimals(number, 0)}%`);
  // No warning about a small sample when there are no trades at all.
  const few = count > 0 && isFew(count) ? ` · ${t('journal.edge.lowSample')}` : '';

  return (
    <Panel span={span} className="playbook-edge" aria-label={t('journal.edge.title', { name: label })}>
      <PanelHead
        title={t('journal.edge.title', { name: label })}
        end={
          <Button look="quiet" size="sm" onClick={onClear}>
            {t('journal.lens.clear')}
          </Button>
        }
      />
      <div className="body">
        <div className="some">
          <Stat label={t('journal.edge.avgR')} size="l">
            <Figure text={formatR(avgR)} className={reached(avgR, targetR)} />
            <span className="target">
              {t('journal.edge.vsTarget', { v: showFigure(targetR, (r) => `${formatDecimals(r, 1)}R`) })}
            </span>
          </Stat>
          <Stat label={t('journal.kpi.winRate')} size="l">
            <Figure text={percent(winRate)} className={reached(winRate, targetWinRate)} />
            <span className="target">{t('journal.edge.vsTarget', { v: percent(targetWinRate) })}</span>
          </Stat>
        </div>
        <p className="sm mu">
          {t('journal.edge.sub', { count, decided })}
          {few}
        </p>
      </div>
    </Panel>
  );
}

/**
 * Works on the exact figures, not on the formatted text: 59.6 against a target of 60 is 'dn' even
 * though percentages are written without decimals. Meeting the target exactly counts as 'up'.
 */
function reached(figure: number | null, target: number | null): string | undefined {
  // Without a figure or a target there is nothing to judge, so no class is set and the colour
  // stays neutral.
  if (figure === null || target === null) return undefined;
  return figure >= target ? 'up' : 'dn';
}
