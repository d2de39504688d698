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

/** Reason why the form can't be sent. */
export interface Obstacle {
  readonly text: string;
  /** Shown only in the button's tooltip, because a field shows it too or it resolves by itself. */
  readonly isMinor?: boolean;
  /** Button that solves the problem. */
  readonly remedy?: ReactNode;
}

interface BuilderPageProps {
  /**
   * Panels of the form. `build` puts chart and form side by side; within them `part` is a section of the form and `duo`
   * puts two settings side by side. `review` holds the panels before the end.
   */
  readonly children: ReactNode;
  /** One or two lines that sum up the bot. */
  readonly summary: ReactNode;
  /** Label and action of the primary button. */
  readonly send: { readonly label: string; readonly isBusy: boolean; readonly run: () => void };
  readonly obstacle: Obstacle | null;
  /** Error of the last request, and the text for errors without one of their own. */
  readonly refusal: { readonly error: unknown; readonly fallback: string };
  /** Exchange that the bot trades on. */
  readonly exchange: string;
  /** Whether the bot trades with real money, which needs an exchange key. */
  readonly needsKey?: boolean;
  /** Warnings to read before sending. On phones they stand below the head. */
  readonly warnings?: ReactNode;
}

/**
 * Text that says that a key for the exchange is missing. Null if there is one, while unknown, and for administrators,
 * who need none.
 */
function useMissingKey(exchange: string): string | null {
  const t = useTranslate();
  const access = useLiveValue(tradingAccess);
  // While `orderExchange` is empty, the exchange of a new bot is only a guess.
  const isKnown = useLiveValue(orderExchange) !== '';
  const keys = useServiceQuery(credentialsQuery()).data?.items ?? [];
  const { role } = useServiceQuery(profileQuery()).data ?? {};
  if (role === 'admin') return null;
  if (access === 'none') return t('orderPanel.valNoKey');
  const isElsewhere = isKnown && keys.length > 0 && keys.every((key) => key.exchange.toLowerCase() !== exchange);
  return isElsewhere ? t('dcaBuilder.noKeyThere', { exchange: exchangeDisplayName(exchange) }) : null;
}

/** Page of a bot's builder. The button stays at the bottom of the window, below the reason why it is disabled. */
export function BuilderPage(props: BuilderPageProps) {
  const { children, summary, send, refusal, exchange, needsKey = false, warnings } = props;
  const missingKey = useMissingKey(exchange.toLowerCase());
  const obstacle: Obstacle | null =
    needsKey && missingKey ? { text: missingKey, remedy: <ConnectKeyButton size="sm" /> } : props.obstacle;
  return (
    <div className="builder plate buttons-below">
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
