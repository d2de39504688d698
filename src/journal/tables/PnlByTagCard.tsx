/*
 * Turns the summary's results per custom tag into groups for `ResultsByGroup`, with the tag as
 * both id and name, and turns a picked group back into a journal lens of kind 'tag'.
 */
import { useTranslate } from '#i18n/useTranslate';
import type { JournalLens } from '#journal/figures/lens';
import type { JournalSummary } from '#records/journal';
import type { PanelProps } from '#ui/Panel';
import { ResultsByGroup } from './ResultsByGroup';

interface PnlByTagCardProps {
  readonly data: JournalSummary['by_custom_tag'];
  readonly activeLens?: JournalLens | null;
  readonly onSetLens?: (lens: JournalLens) => void;
  readonly span?: PanelProps['span'];
}

/**
 * Without `onSetLens` the rows can't be picked. A lens of another kind marks no tag as active.
 */
export function PnlByTagCard({ data = {}, activeLens, onSetLens, span = 3 }: PnlByTagCardProps) {
  const t = useTranslate();
  return (
    <ResultsByGroup
      title={t('journal.byTag.title')}
      groups={Object.entries(data).map(([tag, results]) => ({ id: tag, name: tag, results }))}
      activeId={activeLens?.kind === 'tag' ? activeLens.id : null}
      onPick={onSetLens && (({ id, name }) => onSetLens({ kind: 'tag', id, label: name }))}
      span={span}
    />
  );
}
