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
  /** Its name in the keys of its texts. */
  readonly text: string;
  /** Whether the user types the address. */
  readonly isTyped?: boolean;
}

/** Notification channels, in the order of the columns. */
export const CHANNELS: readonly ChannelEntry[] = [
  { key: 'inApp', sign: '◇', icon: Diamond, text: 'InApp' },
  { key: 'email', sign: '✉', icon: Mail, text: 'Email' },
  { key: 'telegram', sign: '✈', icon: TelegramIcon, text: 'Telegram' },
  { key: 'discord', sign: '◈', icon: DiscordMark, text: 'Discord', isTyped: true },
  { key: 'webhook', sign: '→', icon: ArrowRight, text: 'Webhook', isTyped: true },
];
