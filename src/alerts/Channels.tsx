/*
 * Lists the channels that can deliver alerts, one row each. Only Telegram shows a state read from
 * the service; Email, Discord and Push share one status text and a button that opens the
 * notification settings. `Channel` draws a row purely from its props.
 */
import type { ReactNode } from 'react';
import type { NavigateTab } from '#blocks/screens/TabScreenProps';
import { telegramStatusQuery } from '#core/data/security';
import { useServiceQuery } from '#core/query/useServiceQuery';
import { useTranslate } from '#i18n/useTranslate';
import { Button } from '#ui/Button';
import { PanelHead } from '#ui/PanelHead';

/** Channels that deliver alerts, with links to their settings. */
export function Channels({ onNav }: { readonly onNav: NavigateTab }) {
  const t = useTranslate();
  // Undefined until the query has data, and Telegram is shown as not linked until then.
  const telegram = useServiceQuery(telegramStatusQuery()).data;
  // Shared by the three rows after Telegram. It has no `isOn`, so their status keeps the muted
  // style instead of claiming a connection.
  const inPreferences = {
    status: t('alerts.channelViaPreferences'),
    onConfigure: () => onNav('Settings', 'notif'),
  };
  return (
    <section>
      <PanelHead title={t('alerts.deliveryChannelsTitle')} />
      <ul className="channels">
        <Channel
          name="Telegram"
          status={t(telegram?.linked ? 'alerts.channelConnected' : 'alerts.channelLinkInSettings')}
          isOn={telegram?.linked}
        >
          {telegram?.linked
            ? telegram.bot_username && t('alerts.channelTelegramMeta', { username: telegram.bot_username })
            : t('alerts.channelTelegramNotLinked')}
        </Channel>
        <Channel name="Email" {...inPreferences}>
          {t('alerts.channelEmailMeta')}
        </Channel>
        <Channel name="Discord" {...inPreferences}>
          {t('alerts.channelDiscordMeta')}
        </Channel>
        <Channel name="Push" {...inPreferences}>
          {t('alerts.channelPushMeta')}
        </Channel>
      </ul>
    </section>
  );
}

interface ChannelProps {
  readonly name: string;
  readonly status: string;
  readonly isOn?: boolean | undefined;
  /**
   * A row without it gets no button, as with Telegram, whose status text points to the settings
   * instead.
   */
  readonly onConfigure?: () => void;
  readonly children: ReactNode;
}

function Channel({ name, status, isOn, onConfigure, children }: ChannelProps) {
  const t = useTranslate();
  return (
    <li>
      <div className="grow">
        <b className="m">{name}</b> <span className={isOn ? 'sm up' : 'sm mu'}>{status}</span>
        <p className="sm mu">{children}</p>
      </div>
      {onConfigure && (
        <Button size="sm" about={name} title={t('alerts.channelConfigureTitle')} onClick={onConfigure}>
          {t('alerts.channelConfigureButton')}
        </Button>
      )}
    </li>
  );
}
