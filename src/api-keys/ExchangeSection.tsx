/*
 * Shows one exchange as a section: a head with the switch between shared and split keys, and below
 * it the slots. The account mode and the stored keys decide which slots are listed. Each slot is
 * then matched with its key, which goes to `SlotCard` together with the key actions. A slot
 * without a key becomes an `EmptySlot`, whose button calls `onConnect`.
 */
import { Plus } from 'lucide-react';
import { useId } from 'react';
import { ExchangeLogo } from '#blocks/marks/ExchangeLogo';
import { useTranslate } from '#i18n/useTranslate';
import type { ConnectableExchange, ExchangeCredential } from '#records/exchangeKeys';
import type { AccountMode, KeySlot } from '#records/units';
import { classes } from '#ui/classes';
import { Icon } from '#ui/Icon';
import { Segmented } from '#ui/Segmented';
import { slotTexts } from './keySlots';
import { type KeyActions, SlotCard } from './SlotCard';

interface ExchangeSectionProps extends KeyActions {
  readonly exchange: ConnectableExchange;
  /** Keys of this exchange. */
  readonly keys: readonly ExchangeCredential[];
  readonly accountMode: AccountMode;
  readonly onChangeMode: (mode: AccountMode) => void;
  readonly isChangingMode: boolean;
  readonly onConnect: (slot: KeySlot) => void;
}

/** An exchange with its keys, and an empty slot for each that is missing. */
export function ExchangeSection(props: ExchangeSectionProps) {
  // What remains in `actions` is the `KeyActions` part, passed on to the cards. A new prop of the
  // section has to be taken out here, or it reaches the cards too.
  const { exchange, keys, accountMode, onChangeMode, isChangingMode, onConnect, ...actions } = props;
  const t = useTranslate();
  const id = useId();
  // The only key of an exchange trades everything there, whatever its slot.
  const only = keys.length === 1 ? keys[0] : undefined;
  // Split lists both slots, filled or not. Otherwise there is one: the slot of the only key, so
  // that a lone `bot` key gets its card instead of an empty main slot. With two keys in shared
  // mode the main slot is listed, and the `bot` key has no card.
  const slots: readonly KeySlot[] =
    accountMode === 'split' ? ['single_or_manual', 'bot'] : [only?.slot_type ?? 'single_or_manual'];
  return (
    <section className={classes('plate exchange-keys', keys.length === 0 && 'bare')} aria-labelledby={id}>
      <header>
        <ExchangeLogo slug={exchange.slug} emoji={exchange.icon || undefined} />
        <h2 id={id}>{exchange.display_name}</h2>
        <span className="mu sm">
          {[
            exchange.requires_passphrase && t('exchangeSection.passphraseChip'),
            keys.every(({ mode }) => mode === 'live') && t('exchangeSection.liveStatus'),
          ]
            .filter(Boolean)
            .join(' · ')}
        </span>
        {keys.length > 0 && (
          <div className="end">
            <Segmented
              label={t('connectKey.modeOfAccount', { exchange: exchange.display_name })}
              segments={[
                { value: 'shared', label: t('connectKey.modeShared') },
                { value: 'split', label: t('connectKey.modeSplit') },
              ]}
              value={accountMode}
              onChange={onChangeMode}
              disabled={isChangingMode}
            />
          </div>
        )}
      </header>
      <div className="plate slots">
        {slots.map((slot) => {
          // A key without a slot belongs to the main one, in line with the fallback above. In
          // split mode with a single key, its card still gets `shared`, while the empty slot
          // beside it gets `split` and so shows the texts of its own slot.
          const key = keys.find(({ slot_type = 'single_or_manual' }) => slot_type === slot);
          return key ? (
            <SlotCard
              key={slot}
              of={key}
              exchange={exchange}
              accountMode={only ? 'shared' : accountMode}
              {...actions}
            />
          ) : (
            <EmptySlot
              key={slot}
              slot={slot}
              exchange={exchange.display_name}
              accountMode={accountMode}
              onConnect={onConnect}
            />
          );
        })}
      </div>
    </section>
  );
}

/** "Main API" as it stands within a sentence: "main API". */
const withinSentence = (label: string) => label.replace(/^\p{Lu}(?=\p{Ll})/u, (first) => first.toLowerCase());

interface EmptySlotProps extends Pick<ExchangeSectionProps, 'accountMode' | 'onConnect'> {
  readonly slot: KeySlot;
  /**
   * Display name, not the slug.
   */
  readonly exchange: string;
}

/**
 * The whole slot is one button that reports its own slot. Its label stands inside a sentence, so
 * `withinSentence` lowers a first capital that is followed by a small letter. A label such as "API
 * key" keeps its capitals.
 */
function EmptySlot({ slot, exchange, accountMode, onConnect }: EmptySlotProps) {
  const t = useTranslate();
  const { label, tagline } = slotTexts(slot, accountMode);
  return (
    <button type="button" className="empty-slot" onClick={() => onConnect(slot)}>
      <span className="vh">+ </span>
      <Icon of={Plus} />
      <span>
        {t('exchangeSection.emptySlot', { label: withinSentence(t(label)) })} <small>{t(tagline)}</small>
      </span>
      <b>
        {t('exchangeSection.connectKeyCta')}
        <span className="vh"> {exchange}</span>
      </b>
    </button>
  );
}
