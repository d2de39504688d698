/*
 * Gives each icon name of the inbox its drawing from Lucide. The `Record` type demands an entry
 * for every `InboxIcon`, so a new name without a drawing doesn't compile.
 */
import {
  ArrowLeftRight,
  Bell,
  Bot,
  CircleSmall,
  CreditCard,
  KeyRound,
  Newspaper,
  Shield,
  ShieldAlert,
  Target,
  TriangleAlert,
  User,
} from 'lucide-react';
import type { InboxIcon } from '#core/format/inboxLook';
import type { Drawing } from '#ui/Icon';

export const INBOX_DRAWINGS: Readonly<Record<InboxIcon, Drawing>> = {
  trade: ArrowLeftRight,
  bot: Bot,
  bell: Bell,
  shield: Shield,
  shieldAlert: ShieldAlert,
  user: User,
  news: Newspaper,
  warning: TriangleAlert,
  target: Target,
  key: KeyRound,
  card: CreditCard,
  dot: CircleSmall,
};
