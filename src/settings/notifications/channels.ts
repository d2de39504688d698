import { ArrowRight, Diamond, Mail } from 'lucide-react';
import type { NotificationChannel } from '#records/notifications';
import type { Drawing } from '#ui/Icon';
import { TelegramIcon } from '#ui/shareIcons';
import { DiscordMark } from './DiscordMark';

export interface ChannelEntry {
  readonly key: NotificationChannel;
  /** The icon as a character, for screen readers and copied text. */
  readonly sign: string;
  readonly icon: Drawing;
  readonly label: string;
  readonly sub: string;
  /** Only for channels whose address the user types. */
  readonly placeholder?: string;
}

/** Notification channels, in the order of the columns. */
export const CHANNELS: readonly ChannelEntry[] = [
  {
    key: 'inApp',
    sign: '◇',
    icon: Diamond,
    label: 'notifSettings.chanInAppLabel',
    sub: 'notifSettings.chanInAppSub',
  },
  {
    key: 'email',
    sign: '✉',
    icon: Mail,
    label: 'notifSettings.chanEmailLabel',
    sub: 'notifSettings.chanEmailSub',
  },
  {
    key: 'telegram',
    sign: '✈',
    icon: TelegramIcon,
    label: 'notifSettings.chanTelegramLabel',
    sub: 'notifSettings.chanTelegramSub',
  },
  {
    key: 'discord',
    sign: '◈',
    icon: DiscordMark,
    label: 'notifSettings.chanDiscordLabel',
    sub: 'notifSettings.chanDiscordSub',
    placeholder: 'notif.discordPlaceholder',
  },
  {
    key: 'webhook',
    sign: '→',
    icon: ArrowRight,
    label: 'notifSettings.chanWebhookLabel',
    sub: 'notifSettings.chanWebhookSub',
    placeholder: 'notif.webhookPlaceholder',
  },
];
