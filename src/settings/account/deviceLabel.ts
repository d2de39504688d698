import { translate } from '#i18n/catalogue';
import type { SessionItem } from '#records/auth';

const USER_AGENT = /mozilla\/|applewebkit|\(khtml/i;

/** Order matters, because user agents contain the names of other browsers and systems too. */
const BROWSERS = [
  [/edg/i, 'Edge'],
  [/chrome|crios/i, 'Chrome'],
  [/firefox|fxios/i, 'Firefox'],
  [/safari/i, 'Safari'],
] as const;
const SYSTEMS = [
  [/windows/i, 'Windows'],
  [/iphone|ipad|ios/i, 'iOS'],
  [/mac os|macintosh/i, 'macOS'],
  [/android/i, 'Android'],
  [/linux/i, 'Linux'],
] as const;

const nameIn = (table: typeof BROWSERS | typeof SYSTEMS, text: string) =>
  table.find(([pattern]) => pattern.test(text))?.[1];

/** Name of a device: its label like "Rafi’s phone", or else "Chrome · Android". */
export function deviceLabel({ device_label, user_agent }: Pick<SessionItem, 'device_label' | 'user_agent'>): string {
  const label = device_label?.trim();
  if (label && !USER_AGENT.test(label)) return label;
  if (!user_agent) return translate('account.deviceUnknown');
  const system = nameIn(SYSTEMS, user_agent);
  return `${nameIn(BROWSERS, user_agent) ?? 'Browser'}${system ? ` · ${system}` : ''}`;
}
