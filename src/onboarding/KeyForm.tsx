/*
 * Takes the key of one exchange, sends it, and turns into a locked view once it is stored. Whether
 * it is stored follows from two sources, the outcome of this form's own save and the list of
 * stored keys. The mode found there decides what the fields show, whether they are locked and
 * which notes appear. The parent is told when typed text would be lost.
 */
import { useLayoutEffect, useState } from 'react';
import { KeyFields } from '#blocks/exchange-keys/KeyFields';
import { KeyRefusal } from '#blocks/exchange-keys/KeyRefusal';
import { EMPTY_KEY, type KeyDraft, keyToSend, modesOf } from '#blocks/exchange-keys/keyDraft';
import { ModeChoice } from '#blocks/exchange-keys/ModeChoice';
import { useSaveKey } from '#blocks/exchange-keys/useSaveKey';
import { credentialsQuery, keyPermissionsQuery, NEW_KEY } from '#core/data/exchangeKeys';
import { useRefusal } from '#core/query/useRefusal';
import { useServiceQuery } from '#core/query/useServiceQuery';
import { useTranslate } from '#i18n/useTranslate';
import type { ConnectableExchange } from '#records/exchangeKeys';
import type { KeyMode } from '#records/units';
import { Button } from '#ui/Button';
import { Form } from '#ui/Form';
import { Note } from '#ui/Note';

interface KeyFormProps {
  readonly exchange: ConnectableExchange;
  /**
   * Must stay the same function between renders. The effect below depends on it and its cleanup
   * reports false, so a new function each time would undo the report of a typed key.
   */
  readonly onTyped: (isTyped: boolean) => void;
}

/** Form for the key of one exchange. The typed key is cleared once it is stored. */
export function KeyForm({ exchange, onTyped }: KeyFormProps) {
  const t = useTranslate();
  const { data: stored } = useServiceQuery(credentialsQuery());
  // Starts in the first mode the exchange offers, or in "live" if it offers none.
  const [draft, setDraft] = useState<KeyDraft>({ ...EMPTY_KEY, mode: modesOf(exchange)[0] ?? 'live' });
  const { save, pending, outcome } = useSaveKey();
  useRefusal(NEW_KEY, true);
  // A key last known as invalid doesn't count as stored, so the form stays open for another one.
  const known = stored?.items?.find((key) => key.exchange === exchange.slug && key.last_known_status !== 'invalid');
  // An accepted save comes first, so the form locks without waiting for the list. With a refused
  // save or none, the listed key decides.
  const storedMode = outcome?.verdict?.verdict === 'ok' ? outcome.mode : known?.mode;
  const isStored = storedMode !== undefined;
  const permissions = useServiceQuery(keyPermissionsQuery(exchange.slug, storedMode)).data;
  // Clears the typed key, also when the key turns out to be stored after its answer was lost.
  useLayoutEffect(() => {
    // This also resets the chosen mode, which doesn't show, because a locked form takes its mode
    // from the stored key.
    if (isStored) setDraft(EMPTY_KEY);
    // Runs when the key has been stored, and on unmount.
    return () => onTyped(false);
  }, [isStored, onTyped]);

  function change(next: KeyDraft): void {
    setDraft(next);
    // A change of mode alone isn't typed text and asks for no warning later.
    onTyped(Boolean(next.apiKey || next.apiSecret || next.passphrase));
  }
  function send(typed: KeyDraft): void {
    const key = keyToSend(exchange, typed);
    // Submitting again while a save is under way does nothing, and neither does a draft that can't
    // be sent yet.
    if (key && !pending) save(key);
  }
  function sendIn(mode: KeyMode): void {
    setDraft({ ...draft, mode });
    // The new draft is passed on directly, since the state still holds the old mode until the next
    // render.
    send({ ...draft, mode });
  }

  const name = exchange.display_name;
  // A stored key is shown as empty fields, so typed text is already gone in the render before the
  // effect clears it.
  const shown = storedMode ? { ...EMPTY_KEY, mode: storedMode } : draft;
  // The dots are only a placeholder. They stand in empty fields and say nothing about the length
  // of the key.
  const placeholder = (text: string) => (storedMode ? '••••••••••••' : text);
  return (
    <Form className="onb-key" onSubmit={() => send(draft)}>
      <h2 className="onb-name">{t('onboarding.yourKey', { exchange: name })}</h2>
      <ModeChoice
        label={t('onboarding.fieldMode')}
        exchange={exchange}
        draft={shown}
        onChange={change}
        disabled={isStored}
      />
      <KeyFields
        draft={shown}
        onChange={change}
        disabled={isStored}
        apiKey={{ label: t('onboarding.fieldApiKey'), placeholder: placeholder(t('onboarding.apiKeyPlaceholder')) }}
        apiSecret={{
          label: t('onboarding.fieldApiSecret'),
          placeholder: placeholder(t('onboarding.apiSecretPlaceholder')),
        }}
        passphrase={
          exchange.requires_passphrase && {
            label: t('onboarding.fieldPassphrase'),
            placeholder: placeholder(t('onboarding.passphrasePlaceholder', { exchange: name })),
          }
        }
      />
      {storedMode ? (
        <>
          <Note tone="ok" role="status">
            <span className="vh">✓ </span>
            {t('onboarding.keySaved', { exchange: name, mode: storedMode.toUpperCase() })}
          </Note>
          {permissions?.withdraw && !permissions.withdraw_unknown && (
            <Note tone="bad" role="alert">
              {t('dash.rdyHint.withdrawOn', { ex: name })}
            </Note>
          )}
        </>
      ) : (
        <>
          {!stored && (
            <Note tone="warn" role="status">
              {t('connectKey.mayReplace')}
            </Note>
          )}
          {outcome && <KeyRefusal {...outcome} onUseMode={sendIn} />}
          <Button type="submit" look="primary" size="big" busy={pending} disabled={!keyToSend(exchange, draft)}>
            {t(pending ? 'onboarding.validating' : 'onboarding.saveValidate')}
          </Button>
        </>
      )}
    </Form>
  );
}
