/*
 * Shows the feed of detected zones as tiles and hosts the two dialogs that the cards open. One
 * query supplies everything: the cards get its usable entries, newest first, and the dialogs get
 * all its entries. A card's button passes its pair to one of the two row dialogs, which remembers
 * the pair and whether the dialog is open. The dialog then looks up the zones of that pair itself.
 */
import type { NavigateTab } from '#blocks/screens/TabScreenProps';
import { tradingAccess } from '#core/data/tradingAccess';
import { channelFeedQuery } from '#core/data/zones';
import { useLiveValue } from '#core/query/liveValue';
import { useServiceQuery } from '#core/query/useServiceQuery';
import { useTranslate } from '#i18n/useTranslate';
import { EmptyState } from '#ui/EmptyState';
import { ListStates } from '#ui/ListStates';
import { ScreenHead } from '#ui/ScreenHead';
import { Tag } from '#ui/Tag';
import { Tiles } from '#ui/Tiles';
import { useRowDialog } from '#ui/useRowDialog';
import { DeployDialog } from './DeployDialog';
import { usableItems } from './feedZones';
import { ZoneAlertDialog } from './ZoneAlertDialog';
import { ZoneCard } from './ZoneCard';
import './zoneFeed.css';

/** Zones that the service has detected lately, to watch or to trade. */
export function ZoneFeed({ onNav }: { readonly onNav: NavigateTab }) {
  const t = useTranslate();
  const answer = useServiceQuery(channelFeedQuery());
  // The dialogs need the unfiltered entries: one with a picture can list whole zones although its
  // own direction or bounds are missing, and `usableItems` would drop it.
  const items = answer.data?.items ?? [];
  // Empty both before the first answer and without an exchange key. In the second case the list
  // gets this empty array rather than undefined, so the head counts 0 and the list has nothing to
  // wait for.
  const shown = usableItems(items);
  // The number of an opening serves as the dialog's key, so a new number mounts it afresh and
  // drops state such as a half-edited zone.
  const alerting = useRowDialog<string>();
  const trading = useRowDialog<string>();
  // Without an exchange key the query does not run.
  const hasNoKey = useLiveValue(tradingAccess) === 'none';
  return (
    <div className="plate zone-feed">
      <ScreenHead
        title={t('autoDetect.heroTitle')}
        detail={t('autoDetect.heroSub')}
        action={
          <span className="mu sm">
            {(answer.data || hasNoKey) && (
              <Tag tone="brand">
                {shown.length} {t('autoDetect.capActive')}
              </Tag>
            )}{' '}
            {t('autoDetect.refreshHint')}
          </span>
        }
      />
      <ListStates
        items={answer.data || hasNoKey ? shown : undefined}
        request={answer}
        loading={t('autoDetect.loading')}
        failed={t('autoDetect.errorLoad')}
        empty={<EmptyState title={t('autoDetect.empty')} />}
        expected={4}
      >
        {(zones) => (
          <Tiles label={t('autoDetect.activeZones')} minWidth={320}>
            {zones.map((item) => (
              <ZoneCard key={item.id} item={item} onAlert={alerting.open} onTrade={trading.open} onNav={onNav} />
            ))}
          </Tiles>
        )}
      </ListStates>
      {alerting.opened && (
        <ZoneAlertDialog
          key={alerting.opened.number}
          symbol={alerting.opened.about}
          items={items}
          open={alerting.opened.isOpen}
          onClose={alerting.close}
        />
      )}
      {trading.opened && (
        <DeployDialog
          key={`trade ${trading.opened.number}`}
          symbol={trading.opened.about}
          items={items}
          open={trading.opened.isOpen}
          onClose={trading.close}
        />
      )}
    </div>
  );
}
