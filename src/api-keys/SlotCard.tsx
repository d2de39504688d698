/*
 * Shows one stored key with its texts, permissions, last use and wallet, and offers to test,
 * replace or revoke it. The card keeps no state: the parent says through `isTesting` and
 * `isRevoking` what is running, and each button hands the whole key back to its action.
 * `slotTexts` chooses the wording, and the two permission components load their own data from the
 * exchange and mode of the key.
 */
import { Ago } from '#blocks/clock/Ago';
import { longAgo } from '#core/format/ages';
import { useTranslate } from '#i18n/useTranslate';
import type { ConnectableExchange, ExchangeCredential } from '#records/exchangeKeys';
import { walletsOf } from '#records/exchanges';
import type { AccountMode } from '#records/units';
import { Button } from '#ui/Button';
import { InfoBadge } from '#ui/InfoBadge';
import { Note } from '#ui/Note';
import { Stat } from '#ui/Stat';
import { Tag } from '#ui/Tag';
import { slotTexts } from './keySlots';
import { PermissionBadge } from './PermissionBadge';
import { PermissionPills } from './PermissionPills';

export interface KeyActions {
  readonly onTest: (key: ExchangeCredential) => void;
  readonly onReplace: (key: ExchangeCredential) => void;
  readonly onRevoke: (key: ExchangeCredential) => void;
  /** A test covers an exchange and a mode, so keys in both slots count as being tested. */
  readonly isTesting: (key: ExchangeCredential) => boolean;
  /**
   * While this holds, replacing the key is disabled too, so the two actions do not overlap.
   */
  readonly isRevoking: (key: ExchangeCredential) => boolean;
}

interface SlotCardProps extends KeyActions {
  readonly of: ExchangeCredential;
  readonly exchange: ConnectableExchange;
  /**
   * Selects the wording and may differ from the mode of the exchange: `ExchangeSection` passes
   * `shared` for an only key, even where the exchange is set to `split`.
   */
  readonly accountMode: AccountMode;
}

/** A stored key with its purpose, permissions and wallet. */
export function SlotCard({ of: key, exchange, accountMode, ...actions }: SlotCardProps) {
  const t = useTranslate();
  // In shared mode the slot has no influence on the texts. In split mode `bot` has its own, and
  // anything else reads as the main key.
  const { label, tagline, uses } = slotTexts(key.slot_type, accountMode);
  // `wallet` is shown as a fact of its own, and `source` goes into the funding steps and the hint
  // at the bottom.
  const { wallet, source } = walletsOf(key.exchange);
  // An invalid key gets a tag and a note, and the replace button becomes the primary one.
  const isInvalid = key.last_known_status === 'invalid';
  const isTesting = actions.isTesting(key);
  const isRevoking = actions.isRevoking(key);
  // Tells the buttons which key they belong to, since their captions are the same on each card.
  const about = `${exchange.display_name} ${key.mode} ${t(label)}`;
  // `Date.parse` gives milliseconds, and the division by 1000 turns them into the seconds passed
  // to `Ago`. A key without `last_used_at` must not get that far, because parsing nothing gives
  // `NaN`.
  return (
    <article className="slot-card" aria-label={`${exchange.display_name}, ${t(label)}`}>
      <header className="row">
        <h3>{t(label)}</h3>
        {key.mode !== 'live' && <Tag tone="warn">{key.mode.toUpperCase()}</Tag>}
        {key.has_passphrase && <Tag>{t('exchangeSection.passphraseChip')}</Tag>}
        {isInvalid && <Tag tone="bear">{t('slotCard.invalidChip')}</Tag>}
        <span className="tail end">{key.api_key_tail}</span>
      </header>
      <p className="mu sm">{t(tagline)}</p>
      {isInvalid && <Note tone="bad">{t('slotCard.invalidBody')}</Note>}
      <p className="uses">
        {uses.map((use) => (
          <Tag key={use}>{use}</Tag>
        ))}
      </p>
      <div className="facts">
        <Stat label={t('slotCard.permission')}>
          <PermissionBadge exchange={key.exchange} mode={key.mode} />
        </Stat>
        <Stat label={t('slotCard.lastUsed')}>
          {key.last_used_at ? (
            <Ago since={Date.parse(key.last_used_at) / 1000} write={longAgo} />
          ) : (
            <span className="mu">{t('slotCard.never')}</span>
          )}
        </Stat>
        <Stat
          label={
            <>
              <span className="vh">💰 </span>
              {t('slotCard.fundWallet')}
              <InfoBadge text={t('slotCard.fundSteps', { source, wallet })} label={t('slotCard.fundStepsAria')} />
            </>
          }
        >
          {wallet}
        </Stat>
      </div>
      <PermissionPills exchange={key.exchange} mode={key.mode} />
      <footer>
        <Button size="sm" look="quiet" busy={isTesting} about={about} onClick={() => actions.onTest(key)}>
          {t(isTesting ? 'slotCard.testing' : 'slotCard.test')}
        </Button>
        <Button
          size="sm"
          look={isInvalid ? 'primary' : 'quiet'}
          about={about}
          disabled={isRevoking}
          onClick={() => actions.onReplace(key)}
        >
          {t('slotCard.replace')}
        </Button>
        <Button size="sm" look="quietDanger" busy={isRevoking} about={about} onClick={() => actions.onRevoke(key)}>
          {isRevoking ? '…' : t('slotCard.revoke')}
        </Button>
        <span className="end mu sm">{t('slotCard.fundHint', { source })}</span>
      </footer>
    </article>
  );
}
