/*
 * Turns counts by close reason into a sorted list with a colour, a label and a share of the total.
 */
import { useTranslate } from '#i18n/useTranslate';
import type { Told } from '#journal/figures/byKey';
import { closeReasonLabel } from '#journal/figures/closeReasons';
import './closeReasonList.css';

function colourOf(code: string): string {
  // Matches the prefix, so that codes beginning with `TP` share one colour; the others are
  // compared whole.
  if (code.startsWith('TP')) return 'up';
  if (code === 'SL_HIT') return 'dn';
  return code === 'MANUAL_UNVERIFIED' ? 'mu' : 'f2';
}

/** Number of trades by close reason, most frequent first. */
export function CloseReasonList({ data = {} }: { readonly data: Told<number> | undefined }) {
  const t = useTranslate();
  const reasons = Object.entries(data).sort(([, one], [, other]) => other - one);
  // Shares are rounded one by one, so they need not add up to 100: three reasons with one trade
  // each show 33%.
  const total = reasons.reduce((sum, [, count]) => sum + count, 0);
  if (reasons.length === 0) return <p className="body mu sm">{t('journal.closeReason.emptyExit')}</p>;
  return (
    <ul className="close-reasons">
      {reasons.map(([code, count]) => (
        <li key={code}>
          <span className={`ell ${colourOf(code)}`} title={code}>
            {closeReasonLabel(code)}
          </span>
          <span className="n">{count}×</span>
          <span className="n mu">{total > 0 ? Math.round((count / total) * 100) : 0}%</span>
        </li>
      ))}
    </ul>
  );
}
