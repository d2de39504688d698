/*
 * Lists groups of journal results in a panel, one row for each group, ordered by the size of its
 * profit or loss. With `onPick` a row is a pressable tile, otherwise a plain element with the same
 * content. The component keeps no state: the active group comes in through `activeId`, and a press
 * only reports the group to the caller.
 */
import { ResultFigure } from '#blocks/prices/ResultFigure';
import { useTranslate } from '#i18n/useTranslate';
import { formatWinRate } from '#journal/figures/resultTexts';
import type { JournalGroup } from '#records/journal';
import { classes } from '#ui/classes';
import { Panel, type PanelProps } from '#ui/Panel';
import { PanelHead } from '#ui/PanelHead';
import { PressableTile } from '#ui/PressableTile';
import { Tag } from '#ui/Tag';
import { isFew } from './isFew';
import './resultsByGroup.css';

interface Group {
  readonly id: string;
  readonly name: string;
  readonly results: JournalGroup;
  /** Target of the playbook, in R per trade. */
  readonly target?: number | null;
}

interface ResultsByGroupProps {
  readonly title: string;
  readonly groups: readonly Group[];
  /**
   * Has an effect only together with `onPick`, as the plain rows don't look at it.
   */
  readonly activeId: string | null;
  /** Limits the journal to one group. */
  readonly onPick: ((group: Group) => void) | undefined;
  readonly span: PanelProps['span'];
}

/** Results of each tag or playbook, largest amount first regardless of sign. Renders nothing without groups. */
export function ResultsByGroup({ title, groups, activeId, onPick, span }: ResultsByGroupProps) {
  // This hook must stay above the early return, because React needs the same hooks on each render,
  // also when groups appear or vanish. The sorting below works on a copy and leaves the caller's
  // array as it is; amounts of 10, -80 and 50 come out as -80, 50, 10.
  const t = useTranslate();
  if (groups.length === 0) return null;
  const sorted = groups.toSorted((one, other) => Math.abs(other.results.pnl_usd) - Math.abs(one.results.pnl_usd));

  // Shared by both kinds of row. The target is tested for being a number, not for being truthy, so
  // a target of 0 is shown while null and undefined are not.
  const contentOf = ({ name, results, target }: Group) => (
    <>
      <span className="what">
        <span className="ell" title={name}>
          {name}
        </span>
        {typeof target === 'number' && (
          <span className="target sm mu n" title={t('journal.byPlaybook.targetTip')}>
            {t('journal.byPlaybook.target', { target })}
          </span>
        )}
        {isFew(results.count) && (
          <span title={t('journal.byTag.lowSampleTip')}>
            <Tag>{t('journal.byTag.lowSample')}</Tag>
          </span>
        )}
      </span>
      <span className="count mu n">
        {t('journal.byTag.countWin', { count: results.count, wr: formatWinRate(results) })}
      </span>
      <ResultFigure amount={results.pnl_usd} className="result" />
    </>
  );

  return (
    <Panel span={span} className="results-by-group" aria-label={title}>
      <PanelHead title={title} count={groups.length} />
      <ul>
        {sorted.map((group) => (
          <li key={group.id}>
            {onPick ? (
              <PressableTile
                className={classes('row', group.id === activeId && 'active')}
                label={t('journal.byTag.pick', { name: group.name })}
                current={group.id === activeId}
                onOpen={() => onPick(group)}
              >
                {contentOf(group)}
              </PressableTile>
            ) : (
              <div className="row">{contentOf(group)}</div>
            )}
          </li>
        ))}
      </ul>
    </Panel>
  );
}
