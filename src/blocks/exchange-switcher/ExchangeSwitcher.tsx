/*
 * Draws a button with the logo of the current exchange, which opens a menu to choose another one.
 * The current id is a live value, and a choice is written to the user's profile by a mutation.
 * This component owns that mutation and hands its state to ExchangeChoice, which calls back with
 * the chosen id.
 */
import { ChevronDown } from 'lucide-react';
import { useRef } from 'react';
import { ExchangeLogo } from '#blocks/marks/ExchangeLogo';
import type { NavigateTab } from '#blocks/screens/TabScreenProps';
import { exchangesQuery } from '#core/data/market';
import { preferredExchange } from '#core/data/preferredExchange';
import { updateProfileMutation } from '#core/data/profile';
import { MISSING } from '#core/format/writeNumber';
import { useLiveValue } from '#core/query/liveValue';
import { useServiceMutation } from '#core/query/useServiceMutation';
import { useServiceQuery } from '#core/query/useServiceQuery';
import { useTranslate } from '#i18n/useTranslate';
import { classes } from '#ui/classes';
import { Icon } from '#ui/Icon';
import { Menu } from '#ui/overlays/Menu';
import { ExchangeChoice } from './ExchangeChoice';
import './exchangeSwitcher.css';

interface ExchangeSwitcherProps {
  readonly onTab: NavigateTab;
  /** Called each time the button is pressed. */
  readonly onOpen?: () => void;
  readonly className?: string;
}

/** Shows the exchange that the whole application trades on, and switches it. */
export function ExchangeSwitcher({ onTab, onOpen, className }: ExchangeSwitcherProps) {
  const t = useTranslate();
  const current = useLiveValue(preferredExchange);
  const exchanges = useServiceQuery(exchangesQuery()).data;
  const { run, pending, error, args } = useServiceMutation(updateProfileMutation);
  // Locks the choice at once. The pending flag arrives with a later render, so a second click
  // before that would otherwise start a second request.
  const isSaving = useRef(false);

  const choose = (id: string, close: () => void) => {
    // Choosing the current exchange sends nothing and leaves the menu open.
    if (isSaving.current || id === current) return;
    isSaving.current = true;
    const settle = () => {
      isSaving.current = false;
    };
    // The menu closes on success alone, so that it can still show the error after a failure. The
    // lock is released in onSettled, because a failure that kept it would block each later choice.
    run({ preferred_exchange: id }, { onSuccess: close, onSettled: settle });
  };

  // While the list is loading, or if it lacks the current id, the id itself serves as the name.
  // The || also skips an empty name or id.
  const name = exchanges?.find(({ id }) => id === current)?.name || current || MISSING;
  const title = t('topNav.activeExchangeTitle', { name });
  const trigger = (
    <button
      type="button"
      className={classes('exchange-switcher', className)}
      title={title}
      disabled={pending}
      onClick={onOpen}
    >
      {pending ? '…' : current ? <ExchangeLogo slug={current} /> : MISSING}
      <Icon of={ChevronDown} size="s" />
      <span className="vh">{title}</span>
    </button>
  );
  return (
    <Menu trigger={trigger} align="end">
      {(close) => (
        <ExchangeChoice
          exchanges={exchanges ?? []}
          current={current}
          isSaving={pending}
          // After a lost answer, the profile may show a moment later that the change has worked.
          hasFailed={error !== null && args?.preferred_exchange !== current}
          onChoose={(id) => choose(id, close)}
          onTab={onTab}
        />
      )}
    </Menu>
  );
}
