import { useTranslate } from '#i18n/useTranslate';
import type { Told } from '#journal/figures/byKey';
import { Source } from '#ui/Source';
import { PnlBars } from './PnlBars';

const SOURCES = ['manual', 'auto', 'grid', 'dca'] as const;

function markOf(source: string) {
  const known = SOURCES.find((kind) => kind === source.toLowerCase());
  return known && <Source of={known}>{source}</Source>;
}

/** Who earned what: the trader, automatic trading and the bots. */
export function PnlBySourceList({ bySource }: { readonly bySource: Told<number> }) {
  const t = useTranslate();
  const results = Object.entries(bySource);
  return (
    <PnlBars
      rows={results.map(([source, pnl]) => ({ key: source, name: source, mark: markOf(source), pnl }))}
      // Less than a dollar fills no bar.
      most={Math.max(1, ...results.map(([, pnl]) => Math.abs(pnl)))}
      empty={t('journal.source.emptyPeriod')}
    />
  );
}
