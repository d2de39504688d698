/*
 * Draws the card of one notification channel: its switch, its address and a button for a test
 * message. It keeps no state. The setting and the test outcome come from the parent, and edits go
 * back through onChange. The channel entry decides whether the address is typed into the card or
 * shown read-only after it has been verified, and a channel that is on but unlinked gets a button
 * to the account panel instead.
 */
import { Check } from 'lucide-react';
import type { ReactNode } from 'react';
import { useTranslate } from '#i18n/useTranslate';
import type { ChannelSetting, NotificationChannel } from '#records/notifications';
import { openPanel } from '#settings/openPanel';
import { Button } from '#ui/Button';
import { classes } from '#ui/classes';
import { Icon } from '#ui/Icon';
import { Switch } from '#ui/Switch';
import type { ChannelEntry } from './channels';

/** State of the last test message. */
export interface TestOutcome {
  /**
   * The channel under test. One outcome is shared by all cards, so each card compares this with
   * its own key.
   */
  readonly channel: NotificationChannel;
  readonly status: 'sending' | 'ok' | 'fail';
}

/**
 * Button label for each status of this card's own test. Without a test of its own, the card picks
 * between the save hint and the plain label.
 */
const TEST_KEYS = { sending: 'notif.sendTestSending', ok: 'notif.sendTestSent', fail: 'notif.sendTestUnavailable' };

interface ChannelCardProps {
  readonly entry: ChannelEntry;
  readonly setting: ChannelSetting;
  /**
   * False until the stored settings are known; the switch and the address input are disabled until
   * then.
   */
  readonly isKnown: boolean;
  /** Whether the setting on screen is the stored one, which is the one that a test uses. */
  readonly isSaved: boolean;
  /**
   * Takes just the field that changed, { on } or { addr }, not the whole setting.
   */
  readonly onChange: (setting: Partial<ChannelSetting>) => void;
  readonly test: TestOutcome | null;
  readonly onTest: () => void;
  /** Further actions for a connected channel. */
  readonly children: ReactNode;
}

export function ChannelCard({ entry, setting, isKnown, isSaved, onChange, test, onTest, children }: ChannelCardProps) {
  const t = useTranslate();
  // With isTyped the user enters the address here, and the unlinked warning doesn't apply. Without
  // it the address is only displayed, once verified.
  const { key, sign, icon, text, isTyped } = entry;
  const { on, verified, addr } = setting;
  const label = t(`notifSettings.chan${text}Label`);
  /** Whether the channel is on, but the service has no address for it yet. */
  const isUnlinked = isKnown && on && !isTyped && !verified;
  // Null when the test belongs to another channel, so that this card keeps its usual label. The
  // button still looks at the shared test: while one channel is sending, the test buttons of the
  // other cards are disabled too, but only the sender shows as busy.
  const own = test?.channel === key ? test.status : null;
  return (
    <div className={classes('channel', key, on && 'on')}>
      <div className="row">
        <span className="vh">{sign}</span>
        <Icon of={icon} />
        <b>{label}</b>
        <Switch
          aria-label={t('notif.toggleChannel', { name: label })}
          disabled={!isKnown}
          checked={on}
          onChange={(isOn) => onChange({ on: isOn })}
        />
      </div>
      <p className={isUnlinked ? 'sm wn' : 'hint'}>
        {t(isUnlinked ? 'notif.notVerified' : `notifSettings.chan${text}Sub`)}
      </p>
      {isTyped && (
        <label className="input">
          <input
            aria-label={label}
            placeholder="https://"
            inputMode="url"
            autoComplete="off"
            spellCheck={false}
            disabled={!isKnown}
            value={addr}
            onChange={({ target }) => onChange({ addr: target.value })}
          />
        </label>
      )}
      {!isTyped && verified && (
        <p className="address" title={t('notif.verifiedBadge')}>
          <Icon of={Check} size="s" />
          <span className="ell">{addr}</span>
          <span className="vh">{t('notif.verifiedBadge')}</span>
        </p>
      )}
      {isUnlinked && (
        <div className="actions">
          <Button look="quiet" size="sm" about={label} onClick={() => openPanel('account')}>
            {t('notif.verify')}
          </Button>
        </div>
      )}
      {verified && (
        <div className="actions">
          <Button
            look="quiet"
            size="sm"
            about={label}
            disabled={!on || !isSaved || test?.status === 'sending'}
            busy={own === 'sending'}
            onClick={onTest}
          >
            {t(own ? TEST_KEYS[own] : on && !isSaved ? 'notif.saveToTest' : 'notif.sendTest')}
          </Button>
          {children}
        </div>
      )}
    </div>
  );
}
