/*
 * Reads the halted bots and renders a tile that names the first one, with its reason and the
 * number of others. Pressing it changes the address to the matching view of the Bots tab.
 */
import { ShieldAlert } from 'lucide-react';
import { goTo } from '#base/address';
import { haltedBotsQuery } from '#core/data/botControl';
import { HALT_REASON_KEYS } from '#core/format/haltReasons';
import { MISSING } from '#core/format/writeNumber';
import { useServiceQuery } from '#core/query/useServiceQuery';
import { useTranslate } from '#i18n/useTranslate';
import { Icon } from '#ui/Icon';
import { PressableTile } from '#ui/PressableTile';

/** Notice about bots halted by a limit on losses or a liquidation. Opens their list. */
export function HaltedBots() {
  const t = useTranslate();
  const { data } = useServiceQuery(haltedBotsQuery());
  const total = data?.total ?? 0;
  // Loading, failure without data and an empty answer all end here, so the notice appears only for
  // a known count.
  if (total === 0) return null;
  // The count comes from total, not from this list, so the first item may be missing. The pair
  // then shows as MISSING. With a total of 3, the text names one bot and mentions 2 more.
  const [first] = data?.items ?? [];
  const title = t('dash.rem.title', { count: total });
  // A trigger without an entry in the map falls back to this reason.
  const reason = t(HALT_REASON_KEYS.get(first?.trigger ?? '') ?? 'botRem.sebab.softSl');
  return (
    <PressableTile
      className="note bad"
      label={title}
      onOpen={() => goTo({ query: { tab: 'Bots', bview: 'earn-rem' } })}
    >
      <Icon of={ShieldAlert} />
      <div>
        <b className="m">{title}</b>{' '}
        <span className="f2">
          {first?.pair ?? MISSING} · {reason}
          {total > 1 && ` · ${t('dash.rem.sisa', { count: total - 1 })}`}
        </span>
      </div>
      <span className="end m">{t('dash.rem.cta')}</span>
    </PressableTile>
  );
}
