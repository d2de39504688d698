/*
 * Lists a card for each channel and runs the two service calls that the cards need: sending a test
 * message and unlinking Telegram. Edits go to the shared form through change, while the test
 * outcome is local state that all cards receive. A test moves from sending to ok or fail, and the
 * outcome then clears itself after a short time.
 */
import { useEffect, useState } from 'react';
import { testNotificationMutation } from '#core/data/notifications';
import { unlinkTelegramMutation } from '#core/data/security';
import { useServiceMutation } from '#core/query/useServiceMutation';
import { translate } from '#i18n/catalogue';
import { useTranslate } from '#i18n/useTranslate';
import type { NotificationChannel } from '#records/notifications';
import { Button } from '#ui/Button';
import { ChannelCard, type TestOutcome } from './ChannelCard';
import { CHANNELS } from './channels';
import type { FormPart } from './useNotificationForm';
import './channelCards.css';

/**
 * Milliseconds for which the outcome of a test stays on its button, here 2.6 seconds.
 */
const SHOWN_MS = 2600;

/**
 * The unlink mutation with a confirmation question added; the rest of its definition is kept.
 */
const unlinkAfterQuestion = {
  ...unlinkTelegramMutation,
  // Uses translate, not the hook, because this object is built outside a component. As a function
  // it looks up the texts when it is called, not when the module loads.
  asks: () => ({
    title: translate('notif.unlinkTitle'),
    consequences: [translate('notif.unlinkConfirm')],
    confirmLabel: translate('notif.unlink'),
  }),
};

export function ChannelCards({ values: { channels }, changes, change, isKnown }: FormPart) {
  const t = useTranslate();
  const [test, setTest] = useState<TestOutcome | null>(null);
  const { run: send } = useServiceMutation(testNotificationMutation);
  const { run: unlink, pending: isUnlinking } = useServiceMutation(unlinkAfterQuestion);

  useEffect(() => {
    // A test in progress has no timer: it must stay visible until the service answers.
    if (!test || test.status === 'sending') return;
    const timer = setTimeout(() => setTest(null), SHOWN_MS);
    // Cancels the old timer when the outcome changes or the list unmounts. Otherwise a test
    // started one second after the last result would lose its status 1.6 seconds later.
    return () => clearTimeout(timer);
  }, [test]);

  // A new test replaces the previous outcome, whichever channel that belonged to.
  function sendTest(channel: NotificationChannel): void {
    send(channel, {
      onStart: () => setTest({ channel, status: 'sending' }),
      onSuccess: () => setTest({ channel, status: 'ok' }),
      onError: () => setTest({ channel, status: 'fail' }),
    });
  }

  return (
    <section className="channel-cards" aria-label={t('notif.channelsTitle')}>
      <header>
        <h3>{t('notif.channelsTitle')}</h3>
        <p className="hint">{t('notif.channelsSub')}</p>
      </header>
      {CHANNELS.map((entry) => (
        <ChannelCard
          key={entry.key}
          entry={entry}
          setting={channels[entry.key]}
          isKnown={isKnown}
          isSaved={!changes.channels?.[entry.key]}
          onChange={(setting) => change({ channels: { [entry.key]: setting } })}
          test={test}
          onTest={() => sendTest(entry.key)}
        >
          {entry.key === 'telegram' && (
            <Button look="quiet" size="sm" about="Telegram" busy={isUnlinking} onClick={() => unlink()}>
              {t('notif.unlink')}
            </Button>
          )}
        </ChannelCard>
      ))}
    </section>
  );
}
