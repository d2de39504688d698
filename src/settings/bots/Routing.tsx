/*
 * Displays the exchange that is preferred at the moment, as a tag beside a hint. Nothing can be
 * changed here.
 */
import { exchangesQuery } from '#core/data/market';
import { preferredExchange } from '#core/data/preferredExchange';
import { useLiveValue } from '#core/query/liveValue';
import { useServiceQuery } from '#core/query/useServiceQuery';
import { useTranslate } from '#i18n/useTranslate';
import { SettingsCard } from '#ui/SettingsCard';
import { SettingsField } from '#ui/SettingsField';
import { Tag } from '#ui/Tag';

export function Routing() {
  const t = useTranslate();
  const exchange = useLiveValue(preferredExchange);
  // The live value is an id, and the list of exchanges supplies the name for it. Until the list
  // has arrived, or if it lacks the id, the id itself is shown.
  const name = useServiceQuery(exchangesQuery()).data?.find(({ id }) => id === exchange)?.name ?? exchange;
  return (
    <SettingsCard title={t('botConfigPanel.executionRoutingTitle')}>
      <SettingsField label={t('botConfigPanel.defaultExchangeLabel')} help={t('botConfigPanel.defaultExchangeHelp')}>
        <span className="hint">{t('botConfigPanel.defaultExchangeManaged')}</span>
        <Tag>{name}</Tag>
      </SettingsField>
    </SettingsCard>
  );
}
