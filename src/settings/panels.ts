import {
  Bell,
  CodeXml,
  type LucideIcon,
  Settings,
  SlidersVertical,
  TriangleAlert,
  UserRound,
  UserRoundPlus,
} from 'lucide-react';
import type { ComponentType } from 'react';
import { lazyScreen } from '#blocks/screens/lazyScreen';
import { isAdministrator } from '#core/session/isAdministrator';
import type { SessionUser } from '#records/auth';
import type { ReferralSummary } from '#records/referral';
import ProfilePanel from './profile/ProfilePanel';

/** Data that decides which panels a user can see. */
interface Visitor {
  readonly user: SessionUser | null;
  /** Undefined while loading. */
  readonly referral: ReferralSummary | undefined;
}

export interface PanelEntry {
  /** Name in the address: `?panel=account`. */
  readonly id: string;
  /** The same in every language, like the names of the tabs. */
  readonly label: string;
  readonly badge?: string;
  readonly icon: LucideIcon;
  readonly Panel: ComponentType & { readonly load?: () => Promise<unknown> };
  /**
   * Whether the user can see the panel. Missing if everybody can. While it returns undefined, the panel is not listed
   * and stays empty.
   */
  readonly isFor?: (visitor: Visitor) => boolean | undefined;
}

/** Users with earnings or invited friends keep the panel after the programme has ended. */
const hasReferral = ({ program_on, saldo_final_usd, saldo_pending_usd, jumlah_diajak }: ReferralSummary): boolean =>
  program_on || [saldo_final_usd, saldo_pending_usd, jumlah_diajak].some((count) => Number(count) > 0);

/** All panels, in the order of the list. */
export const PANELS: readonly PanelEntry[] = [
  {
    id: 'profile',
    label: 'Profile',
    icon: UserRound,
    // Not lazy, because it is shown first.
    Panel: ProfilePanel,
  },
  {
    id: 'account',
    label: 'Account',
    icon: Settings,
    Panel: lazyScreen(() => import('./account/AccountPanel')),
  },
  {
    id: 'notif',
    label: 'Notifications',
    icon: Bell,
    Panel: lazyScreen(() => import('./notifications/NotificationSettingsPanel')),
  },
  {
    id: 'botcfg',
    label: 'Bot Configuration',
    badge: 'GLOBAL',
    icon: SlidersVertical,
    Panel: lazyScreen(() => import('./bots/BotConfigPanel')),
  },
  {
    id: 'referral',
    label: 'Referral',
    icon: UserRoundPlus,
    Panel: lazyScreen(() => import('./referral/ReferralPanel')),
    isFor: ({ referral }) => referral && hasReferral(referral),
  },
  {
    id: 'api',
    label: 'API & Webhook',
    icon: CodeXml,
    Panel: lazyScreen(() => import('./webhooks/WebhookPanel')),
  },
  {
    id: 'danger',
    label: 'Danger Zone',
    icon: TriangleAlert,
    Panel: lazyScreen(() => import('./danger/DangerZonePanel')),
    isFor: ({ user }) => isAdministrator(user),
  },
];
