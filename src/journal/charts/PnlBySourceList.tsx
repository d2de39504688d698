import { useTranslate } from '#i18n/useTranslate';
import type { Told } from '#journal/figures/byKey';
import { Source } from '#ui/Source';
import { PnlBars } from './PnlBars';

const SOURCES = ['manual', 'auto', 'grid', 'dca'] as const;

function markOf(source: string) {
  const known = SOURCES.find((kind) => kind === source.toLowerCase());
  return known && <Source of={known}>{source}</Source>;
}

/** Results of manual trading, automatic trading and bots. */
export function PnlBySourceList({ bySource }: { readonly bySource: Told<number> }) {
  const t = useTranslate();
  const results = Object.entries(bySource);
  return (
    <PnlBars
      rows={results.map(([source, pnl]) => ({ key: source, name: source, mark: markOf(source), pnl }))}
      // At least a dollar, so that tiny results don't fill a bar.
      most={Math.max(1, ...results.map(([, pnl]) => Math.abs(pnl)))}
      empty={t('journal.source.emptyPeriod')}
    />
  );
}
