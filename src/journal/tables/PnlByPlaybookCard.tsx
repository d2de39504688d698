/*
 * Shows the results of each playbook in a period and lets the user pick one as the lens for the
 * journal. The keys of `data` become the ids of the groups, and a picked group returns through
 * `onSetLens` as a lens of kind 'playbook'.
 */
import { useTranslate } from '#i18n/useTranslate';
import type { JournalLens } from '#journal/figures/lens';
import type { JournalSummary } from '#records/journal';
import type { PanelProps } from '#ui/Panel';
import { ResultsByGroup } from './ResultsByGroup';

interface PnlByPlaybookCardProps {
  readonly data: JournalSummary['by_playbook'];
  readonly activeLens?: JournalLens | null;
  readonly onSetLens?: (lens: JournalLens) => void;
  readonly span?: PanelProps['span'];
}

/**
 * A lens of another kind marks no group as active. Without `onSetLens`, `onPick` is undefined too.
 */
export function PnlByPlaybookCard({ data = {}, activeLens, onSetLens, span = 3 }: PnlByPlaybookCardProps) {
  const t = useTranslate();
  return (
    <ResultsByGroup
      title={t('journal.byPlaybook.title')}
      groups={Object.entries(data).map(([id, group]) => ({
        id,
        name: group.name,
        results: group,
        target: group.target_r,
      }))}
      activeId={activeLens?.kind === 'playbook' ? activeLens.id : null}
      onPick={onSetLens && (({ id, name }) => onSetLens({ kind: 'playbook', id, label: name }))}
      span={span}
    />
  );
}
