/*
 * Shows which steps an account still lacks, and draws nothing unless the readiness answer says
 * that something is missing. One mapping turns every item of that answer into a row with its final
 * status, its hint and the tab where it can be completed; the markup below only draws these rows.
 * The withdrawal item takes its status from a second query, on the permissions of the live key at
 * the preferred exchange. A change of that exchange therefore changes both this status and the
 * name given to the hints.
 */
import { Check, Circle, CircleQuestionMark } from 'lucide-react';
import type { NavigateTab, Tab } from '#blocks/screens/TabScreenProps';
import { keyPermissionsQuery } from '#core/data/exchangeKeys';
import { preferredExchange } from '#core/data/preferredExchange';
import { readinessQuery } from '#core/data/readiness';
import { useLiveValue } from '#core/query/liveValue';
import { useServiceQuery } from '#core/query/useServiceQuery';
import { translateCode } from '#i18n/catalogue';
import { useTranslate } from '#i18n/useTranslate';
import type { KeyPermissions } from '#records/exchangeKeys';
import type { ReadinessItem } from '#records/profile';
import { Icon } from '#ui/Icon';
import { PanelHead } from '#ui/PanelHead';
import './setupChecklist.css';

type Status = ReadinessItem['status'];
/**
 * Checks the service's status at run time. A value that is not listed here becomes 'unknown', so
 * the lookups in ICONS and SIGNS cannot come up empty.
 */
const STATUSES: readonly Status[] = ['done', 'todo', 'unknown'];

const ICONS = { done: Check, todo: Circle, unknown: CircleQuestionMark };
const SIGNS = { done: '✓', todo: '○', unknown: '?' };

/** Tab, and its panel, where each missing item can be completed. */
const PLACES: ReadonlyMap<string, readonly [Tab, string?]> = new Map<string, readonly [Tab, string?]>([
  ['api_key', ['API Keys']],
  ['default_exchange', ['API Keys']],
  ['telegram', ['Settings', 'account']],
  ['breaker', ['Settings', 'botcfg']],
  ['watchlist', ['Markets']],
]);

/** Only the exchange knows whether a key allows withdrawals. */
function withdrawStatus(permissions: KeyPermissions | undefined): Status {
  // Permissions are also undefined before an answer has arrived, so the step is not marked as done
  // too early.
  if (!permissions || permissions.withdraw_unknown) return 'unknown';
  return permissions.withdraw ? 'todo' : 'done';
}

function hintOf({ id, reason, hint }: ReadinessItem, status: Status, ex: string): string | undefined {
  if (status === 'done') return undefined;
  const withdraw = status === 'todo' ? 'withdrawOn' : 'withdrawUnknown';
  // A rejected 'api_key' gives 'api_key_rejected', while 'withdraw_off' ignores the reason and
  // gives 'withdrawOn' or 'withdrawUnknown'.
  const name = id === 'withdraw_off' ? withdraw : id + (reason === 'rejected' ? '_rejected' : '');
  // Empty text becomes undefined, so the row gets no title attribute at all.
  return translateCode(`dash.rdyHint.${name}`, hint ?? '', { ex }) || undefined;
}

/** Steps left before the account is ready to trade. Hidden once all are done. */
export function SetupChecklist({ onNav }: { readonly onNav: NavigateTab }) {
  const t = useTranslate();
  const { data } = useServiceQuery(readinessQuery());
  const exchange = useLiveValue(preferredExchange);
  // The comparison with false keeps the checklist hidden while the answer is undefined, not only
  // when all is done.
  const isNeeded = data?.all_ready === false;
  // Hooks must run in the same order on every render, so this one stands before the early return
  // and receives isNeeded instead of being skipped.
  const permissions = useServiceQuery(keyPermissionsQuery(exchange, 'live', isNeeded)).data;
  if (!isNeeded) return null;

  const items = (data.items ?? []).map((item) => {
    const listed = STATUSES.find((status) => status === item.status) ?? 'unknown';
    const status = item.id === 'withdraw_off' ? withdrawStatus(permissions) : listed;
    // Rows without a place are drawn as plain text. These are the done ones and those with an id
    // that PLACES lacks, such as 'withdraw_off'.
    const place = status === 'done' ? undefined : PLACES.get(item.id);
    return { ...item, status, place, title: hintOf(item, status, exchange.toUpperCase()) };
  });
  return (
    <section className="setup-checklist">
      <PanelHead
        title={t('dash.setupChecklist')}
        end={
          <span className="n mu">
            {items.filter(({ status }) => status === 'done').length}/{data.total ?? items.length}
          </span>
        }
      />
      <ul>
        {items.map(({ id, label, status, place, title }) => {
          const content = (
            <>
              <Icon of={ICONS[status]} size="s" className={status} />
              <span>{translateCode(`dash.rdy.${id}`, label)}</span>
              <span className="vh">
                {SIGNS[status]} {t(`dash.rdyStatus.${status}`)}
              </span>
            </>
          );
          return (
            <li key={id}>
              {place ? (
                <button type="button" title={title} onClick={() => onNav(...place)}>
                  {content}
                </button>
              ) : (
                <span title={title}>{content}</span>
              )}
            </li>
          );
        })}
      </ul>
    </section>
  );
}
