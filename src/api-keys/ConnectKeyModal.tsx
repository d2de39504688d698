/*
 * Collects an exchange, a slot and the API credentials in one dialog and stores them as a key. The
 * tiles set `slug` and `slot`, while the mode choice and the key fields both edit the one `draft`.
 * On each render `keyToSend` turns the exchange and the draft into the key to send, and the save
 * button stays disabled while it gives nothing. Submitting adds the slot and hands the key to
 * `save`, whose callback closes the dialog and, for a second key, then calls `onSecondKey`.
 */
import { type ReactNode, useState } from 'react';
import { ExchangeTiles } from '#blocks/exchange-keys/ExchangeTiles';
import { KeyFields } from '#blocks/exchange-keys/KeyFields';
import { KeyRefusal } from '#blocks/exchange-keys/KeyRefusal';
import { EMPTY_KEY, keyToSend } from '#blocks/exchange-keys/keyDraft';
import { ModeChoice } from '#blocks/exchange-keys/ModeChoice';
import { useSaveKey } from '#blocks/exchange-keys/useSaveKey';
import { credentialsQuery, exchangeListQuery, NEW_KEY } from '#core/data/exchangeKeys';
import { useRefusal } from '#core/query/useRefusal';
import { useServiceQuery } from '#core/query/useServiceQuery';
import { RichText } from '#i18n/RichText';
import { useTranslate } from '#i18n/useTranslate';
import type { KeySlot } from '#records/units';
import { Button } from '#ui/Button';
import { Note } from '#ui/Note';
import { Dialog } from '#ui/overlays/Dialog';
import { RadioTiles } from '#ui/RadioTiles';
import { KeyChecklist } from './KeyChecklist';

import './connectKey.css';

/** Exchange and slot that the dialog starts with. */
export interface KeyPlace {
  /**
   * Slug of the exchange. When absent, the first exchange of the list is taken.
   */
  readonly exchange?: string;
  readonly slot?: KeySlot;
}

interface ConnectKeyModalProps extends KeyPlace {
  readonly open: boolean;
  readonly onClose: () => void;
  /** Called after a second key is stored for an exchange that still uses one key for everything. */
  readonly onSecondKey: (exchange: string) => void;
  readonly onGuide: () => void;
}

const COMMAND = (run: ReactNode) => <code>{run}</code>;
/**
 * Tags for the description of the main slot. Each one wraps its part of the text in `code`.
 */
const COMMANDS = { trade: COMMAND, signal: COMMAND, zona: COMMAND };

/** Dialog that stores a key. It replaces a key that is already in the slot. */
export function ConnectKeyModal({ open, onClose, onSecondKey, onGuide, ...begin }: ConnectKeyModalProps) {
  const t = useTranslate();
  const exchanges = useServiceQuery(exchangeListQuery(true)).data?.exchanges ?? [];
  const stored = useServiceQuery(credentialsQuery()).data?.items;
  // The props give the first value only. Since the dialog stays mounted, a later change of
  // `exchange` or `slot` in the props does not move the choice unless the parent mounts the dialog
  // anew.
  const [slug, setSlug] = useState(begin.exchange);
  const [slot, setSlot] = useState<KeySlot>(begin.slot ?? 'single_or_manual');
  // The reset below compares with the `EMPTY_KEY` object itself, so setting that same object ends
  // the extra render. A fresh empty copy would never be equal and would make the component render
  // in a loop.
  const [draft, setDraft] = useState(EMPTY_KEY);
  const { save, pending, outcome } = useSaveKey();
  useRefusal(NEW_KEY, open);
  // The dialog stays mounted after it closes, so the typed secret has to be cleared.
  if (!open && draft !== EMPTY_KEY) setDraft(EMPTY_KEY);

  // Undefined while the list loads, and also when `slug` is not in the list: an unknown slug does
  // not fall back to the first exchange.
  const exchange = slug === undefined ? exchanges[0] : exchanges.find((each) => each.slug === slug);
  // Empty when the exchange has no keys and also when the stored keys are unknown, so the code
  // below has to look at `stored` itself to tell the two apart.
  const ofExchange = stored?.filter((each) => each.exchange === exchange?.slug) ?? [];
  // A key without a slot counts as the main one. Example for `isSecond` below: with one main key
  // in shared mode, choosing `bot` finds nothing to replace but another key that is not `split`,
  // so the new key is second. Choosing the main slot replaces that key, and the first condition
  // already fails.
  const replaced = ofExchange.find(({ slot_type = 'single_or_manual' }) => slot_type === slot);
  // While the main key trades everything, an older key for bots is hidden, and the new one counts as a second key. So
  // does a key for bots while the stored keys are unknown, because it might never be used.
  const isSecond = stored
    ? (slot === 'bot' || !replaced) && ofExchange.some((each) => each !== replaced && each.account_mode !== 'split')
    : slot === 'bot';
  const key = keyToSend(exchange, draft);
  // Nothing is sent without a key or while a save is pending. The callback keeps the `isSecond` of
  // the render that submitted, so a list of keys that is refreshed by then cannot change the
  // answer.
  const submit = () => {
    if (!key || pending) return;
    save({ ...key, slot_type: slot }, () => {
      onClose();
      if (isSecond) onSecondKey(key.exchange);
    });
  };
  const passphrase = t('connectKey.passphraseRequired', {
    exchange: exchange?.display_name ?? t('connectKey.thisExchangeFallback'),
  });
  // While the stored keys are unknown, the note warns that a key may be replaced. Once they are
  // known, it appears just for an occupied slot and names the mode and the tail of the key there.
  return (
    <Dialog
      open={open}
      onClose={onClose}
      title={t('connectKey.title')}
      onSubmit={submit}
      footer={
        <>
          <Button look="quiet" onClick={onClose}>
            {t('ui.cancel')}
          </Button>
          <Button type="submit" look="primary" busy={pending} disabled={!key}>
            {t(pending ? 'connectKey.validating' : 'connectKey.saveEncrypted')}
          </Button>
        </>
      }
    >
      <h3 className="key-step">{t('connectKey.step1Exchange')}</h3>
      <ExchangeTiles label={t('connectKey.step1Exchange')} value={exchange?.slug ?? null} onChange={setSlug} />
      <h3 className="key-step">{t('connectKey.step2Slot')}</h3>
      <RadioTiles
        className="slot-tiles"
        label={t('connectKey.step2Slot')}
        value={slot}
        onChange={setSlot}
        tiles={[
          {
            value: 'single_or_manual',
            content: (
              <SlotTile sign="📊" name={t('connectKey.slotMainLabel')}>
                <RichText text="connectKey.slotMainDesc" tags={COMMANDS} />
              </SlotTile>
            ),
          },
          {
            value: 'bot',
            content: (
              <SlotTile sign="🤖" name={t('connectKey.slotBotLabel')}>
                {t('connectKey.slotBotDesc')}
              </SlotTile>
            ),
          },
        ]}
      />
      {slot === 'bot' && <p className="mu sm">{t('connectKey.subAccountNote')}</p>}
      <ModeChoice label="Mode" exchange={exchange} draft={draft} onChange={setDraft} />
      <h3 className="key-step">{t('connectKey.step3ApiKey', { n: 3 })}</h3>
      {(replaced || !stored) && (
        <Note tone="warn" role="status">
          {replaced
            ? t('connectKey.replaces', { mode: replaced.mode.toUpperCase(), tail: replaced.api_key_tail })
            : t('connectKey.mayReplace')}
        </Note>
      )}
      <KeyFields
        draft={draft}
        onChange={setDraft}
        apiKey={{ label: 'API Key', placeholder: t('connectKey.apiKeyPlaceholder') }}
        apiSecret={{ label: 'API Secret', placeholder: '••••••••••••' }}
        passphrase={exchange?.requires_passphrase && { label: 'Passphrase', placeholder: passphrase }}
      />
      <KeyChecklist onGuide={onGuide} />
      {outcome && <KeyRefusal {...outcome} />}
    </Dialog>
  );
}

interface SlotTileProps {
  readonly sign: string;
  readonly name: string;
  readonly children: ReactNode;
}

const SlotTile = ({ sign, name, children }: SlotTileProps) => (
  <span>
    <span className="vh">{sign} </span>
    <b>{name}</b>
    <small>{children}</small>
  </span>
);
