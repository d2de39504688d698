/*
 * Builds the content of a menu in which the user picks an exchange. The supported exchanges come
 * in as props, while the stored keys and the balances are queried here, and the three are joined
 * by exchange id. Nothing is saved here: a choice goes up through onChoose, and isSaving and
 * hasFailed come back down to lock the items or to show an error.
 */
import type { NavigateTab } from '#blocks/screens/TabScreenProps';
import { equitySummaryQuery } from '#core/data/equity';
import { credentialsQuery } from '#core/data/exchangeKeys';
import { useServiceQuery } from '#core/query/useServiceQuery';
import { useTranslate } from '#i18n/useTranslate';
import type { Exchange } from '#records/market';
import { MenuItem } from '#ui/overlays/MenuItem';
import { slotBalances } from './slotBalances';

interface ExchangeChoiceProps {
  /** All exchanges that the service supports. */
  readonly exchanges: readonly Exchange[];
  readonly current: string;
  readonly isSaving: boolean;
  readonly hasFailed: boolean;
  readonly onChoose: (id: string) => void;
  readonly onTab: NavigateTab;
}

/** Content of the switcher's menu: the exchanges that the user has a key for, and the current one. */
export function ExchangeChoice(props: ExchangeChoiceProps) {
  const { exchanges, current, isSaving, hasFailed, onChoose, onTab } = props;
  const t = useTranslate();
  const keys = useServiceQuery(credentialsQuery()).data?.items;
  const balances = useServiceQuery(equitySummaryQuery()).data?.per_exchange_slot;

  // Until the keys have arrived, this set is empty, so that at most the current exchange is
  // listed. Both sides are lowered: a key stored for "Bybit" matches the id "bybit".
  const withKey = new Set(keys?.map(({ exchange }) => exchange.toLowerCase()));
  // The current exchange stays in the list even without a key, so that the menu can show it as
  // checked.
  const candidates = exchanges.filter(({ id }) => id === current || withKey.has(id.toLowerCase()));
  return (
    <div className="exchange-choice">
      <div className="about">
        <b>{t('topNav.switchExchangeTitle')}</b>
        <p>{t('topNav.switchExchangeSub')}</p>
      </div>
      {exchanges.length === 0 && <p className="about">{t('topNav.loading')}</p>}
      {exchanges.length > 0 && candidates.length === 0 && (
        <>
          <p className="about">{t('topNav.noApiYet')}</p>
          <MenuItem onClick={() => onTab('API Keys')}>{t('topNav.setupInApiKeys')}</MenuItem>
        </>
      )}
      {candidates.map(({ id, name, modes }) => {
        // Without slots the text is empty, and the element for the balance is left out.
        const balance = slotBalances(balances?.[id]);
        return (
          <MenuItem
            key={id}
            checked={id === current}
            disabled={id === current || isSaving}
            staysOpen
            onClick={() => onChoose(id)}
          >
            <span className="exchange">
              {name}
              <small>{modes.join(' · ')}</small>
            </span>
            {balance && <span className="balance n">{balance}</span>}
          </MenuItem>
        );
      })}
      {hasFailed && (
        <p className="about failed" role="alert">
          {t('topNav.switchExchangeError')}
        </p>
      )}
    </div>
  );
}
