/*
 * Offers a menu that restarts capital tracking, with one item per account and one for all. The
 * accounts come from `exchanges`, narrowed by the same filter as the rows. Choosing an item calls
 * `run` with the slots to reset, and `asks` words the confirmation from that same request.
 */
import { type CapitalReset as Reset, resetJournalCapitalMutation } from '#core/data/journal';
import { useServiceMutation } from '#core/query/useServiceMutation';
import { translate } from '#i18n/catalogue';
import { useTranslate } from '#i18n/useTranslate';
import type { JournalAccountFilter } from '#journal/figures/accountFilter';
import type { BalanceSlot } from '#records/units';
import { Button } from '#ui/Button';
import { Menu } from '#ui/overlays/Menu';
import { MenuItem } from '#ui/overlays/MenuItem';
import { capitalAmount } from './capitalTexts';
import type { ExchangeCapital } from './exchangeCapital';

interface CapitalResetProps {
  readonly exchanges: readonly ExchangeCapital[];
  readonly filter: JournalAccountFilter;
}

/**
 * Replaces only the wording of the confirmation. The equity line appears for a single account; the
 * request for all accounts carries no equity, so its list of fields is empty.
 */
const resetCapitalMutation: typeof resetJournalCapitalMutation = {
  ...resetJournalCapitalMutation,
  asks: ({ name, equity }) => ({
    title: translate('journal.capital.resetTitle', { ex: name }),
    fields: equity === undefined ? [] : [{ k: translate('journal.capital.resetFieldModal'), v: capitalAmount(equity) }],
    consequences: [translate('journal.capital.resetConseq')],
    confirmLabel: translate('journal.capital.reset'),
  }),
};

/** Menu that restarts the capital tracking of one account, or of all that are shown. */
export function CapitalReset({ exchanges, filter }: CapitalResetProps) {
  const t = useTranslate();
  const { run, pending } = useServiceMutation(resetCapitalMutation);

  // The suffix for bot accounts sets them apart from the main account of the same exchange. The
  // names also serve as React keys in the menu.
  const targetsOf = (slot: BalanceSlot) =>
    exchanges.flatMap((each): readonly Reset[] => {
      // An account whose equity is unknown can't be reset from here. An equity of 0 is known, so
      // it stays in the menu.
      const equity = each[slot]?.equity_now;
      if (equity === null || equity === undefined) return [];
      const name = each.exchange.toUpperCase();
      return [
        {
          name: slot === 'bot' ? `${name} · ${t('journal.portfolio.botRow')}` : name,
          equity,
          slots: [{ exchange: each.exchange, slot }],
        },
      ];
    });
  // Main accounts come first, then bot accounts. With two exchanges that have both equities known,
  // 'all' gives four targets and 'bot' gives two.
  const targets = [...(filter === 'bot' ? [] : targetsOf('manual')), ...(filter === 'manual' ? [] : targetsOf('bot'))];
  if (targets.length === 0) return null;

  // For the service, `all` includes accounts that the filter hides.
  const allSlots: Reset['slots'] =
    filter === 'all' ? [{ exchange: 'all', slot: 'manual' }] : targets.flatMap(({ slots }) => slots);
  // The item for all accounts needs at least two targets, as with one it would repeat the item
  // above it. Under the 'bot' filter with two targets it sends exactly those two slots.
  return (
    <Menu
      align="end"
      trigger={
        <Button look="quiet" size="sm" busy={pending}>
          {t('journal.capital.reset')} ▾
        </Button>
      }
    >
      {targets.map((target) => (
        <MenuItem key={target.name} end={capitalAmount(target.equity)} onClick={() => run(target)}>
          {target.name}
        </MenuItem>
      ))}
      {targets.length > 1 && (
        <MenuItem onClick={() => run({ name: t('journal.capital.resetAll'), slots: allSlots })}>
          {t('journal.capital.resetAll')}
        </MenuItem>
      )}
    </Menu>
  );
}
