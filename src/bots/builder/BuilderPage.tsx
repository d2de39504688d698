import type { ReactNode } from 'react';
import { ConnectKeyButton } from '#blocks/exchange-keys/ConnectKeyButton';
import { RefusalNote } from '#blocks/refusal/RefusalNote';
import { credentialsQuery } from '#core/data/exchangeKeys';
import { orderExchange } from '#core/data/orderExchange';
import { profileQuery } from '#core/data/profile';
import { tradingAccess } from '#core/data/tradingAccess';
import { exchangeDisplayName } from '#core/format/exchangeNames';
import { useLiveValue } from '#core/query/liveValue';
import { useServiceQuery } from '#core/query/useServiceQuery';
import { useTranslate } from '#i18n/useTranslate';
import { Button } from '#ui/Button';
import { Note } from '#ui/Note';
import './builderPage.css';

/** Why a bot can't be sent as it is. */
export interface Obstacle {
  readonly text: string;
  /** Its own field says so too, or it goes by itself: the button's tooltip is enough. */
  readonly isMinor?: boolean;
  /** A button that puts it right. */
  readonly remedy?: ReactNode;
}

interface BuilderPageProps {
  /**
   * The panels. One with the class `build` has chart and form side by side; within them `part` is a section of the form,
   * `duo` two settings beside each other, and `review` the panels before the end.
   */
  readonly children: ReactNode;
  /** What the bot comes to, in a line or two. */
  readonly summary: ReactNode;
  /** What the one primary button says and does. */
  readonly send: { readonly label: string; readonly isBusy: boolean; readonly run: () => void };
  readonly obstacle: Obstacle | null;
  /** What came of the last press, and what has failed if nobody says why. */
  readonly refusal: { readonly error: unknown; readonly fallback: string };
  /** Where the bot trades. */
  readonly exchange: string;
  /** It will trade with money. */
  readonly needsKey?: boolean;
  /** What somebody should know before. On a phone it stands below the head. */
  readonly warnings?: ReactNode;
}

/** Why nothing can be traded on an exchange; null also while nobody knows. Administrators need no key. */
function useMissingKey(exchange: string): string | null {
  const t = useTranslate();
  const access = useLiveValue(tradingAccess);
  // Without it a new bot's exchange is a guess.
  const isKnown = useLiveValue(orderExchange) !== '';
  const keys = useServiceQuery(credentialsQuery()).data?.items ?? [];
  const { role } = useServiceQuery(profileQuery()).data ?? {};
  if (role === 'admin') return null;
  if (access === 'none') return t('orderPanel.valNoKey');
  const isElsewhere = isKnown && keys.length > 0 && keys.every((key) => key.exchange.toLowerCase() !== exchange);
  return isElsewhere ? t('dcaBuilder.noKeyThere', { exchange: exchangeDisplayName(exchange) }) : null;
}

/** The page of a bot's builder. Its button stays at the bottom of the window, below whatever keeps it from being pressed. */
export function BuilderPage(props: BuilderPageProps) {
  const { children, summary, send, refusal, exchange, needsKey = false, warnings } = props;
  const missingKey = useMissingKey(exchange.toLowerCase());
  const obstacle: Obstacle | null =
    needsKey && missingKey ? { text: missingKey, remedy: <ConnectKeyButton size="sm" /> } : props.obstacle;
  return (
    <div className="builder plate">
      {children}
      <footer>
        {warnings}
        <div className="deploy">
          {obstacle && !obstacle.isMinor ? (
            <Note tone="warn" end={obstacle.remedy}>
              {obstacle.text}
            </Note>
          ) : (
            <RefusalNote {...refusal} exchange={exchange} />
          )}
          <p>{summary}</p>
          <Button
            look="primary"
            size="big"
            busy={send.isBusy}
            disabled={obstacle !== null}
            title={obstacle?.text}
            onClick={send.run}
          >
            {send.label}
          </Button>
        </div>
      </footer>
    </div>
  );
}
