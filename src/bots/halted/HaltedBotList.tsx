/*
 * Lists the halted bots with filter chips, and starts one again on request. Each bot is sorted
 * under one chip by its status, and the chips only narrow what is shown. A start goes from the row
 * to a mutation shared by the whole list, so there is one running start at a time.
 */
import { haltedBotsQuery } from '#core/data/botControl';
import { useServiceMutation } from '#core/query/useServiceMutation';
import { useServiceQuery } from '#core/query/useServiceQuery';
import { useTranslate } from '#i18n/useTranslate';
import type { HaltedStrategy } from '#records/botControl';
import { ChipRow } from '#ui/ChipRow';
import { Chips } from '#ui/Chips';
import { EmptyState } from '#ui/EmptyState';
import { ListStates } from '#ui/ListStates';
import { ScreenHead } from '#ui/ScreenHead';
import type { Tone } from '#ui/tone';
import { useChipFilter } from '#ui/useChipFilter';
import { startHaltedBotMutation } from './changeHaltedBot';
import { HaltedBotRow } from './HaltedBotRow';
import './haltedBots.css';

export interface HaltedBotListProps {
  readonly onBack: () => void;
}

/**
 * Groups for the filter, which are coarser than the statuses that the service sends.
 */
type Chip = 'pending' | 'jeda' | 'berhenti' | 'terkunci';

/**
 * Gives the chips after "all" in this order, each with its text key and the tone of its dot.
 */
const CHIPS: readonly { readonly value: Chip; readonly text: string; readonly dot: Tone }[] = [
  { value: 'pending', text: 'dash.botState.pending', dot: 'brand' },
  { value: 'jeda', text: 'dash.botState.jeda', dot: 'quiet' },
  { value: 'berhenti', text: 'botRem.chip.berhenti', dot: 'warn' },
  { value: 'terkunci', text: 'botRem.chip.terkunci', dot: 'bear' },
];

/**
 * Keyed by plain strings, so a status that isn't listed can still be looked up and simply finds
 * nothing.
 */
const CHIP_OF_STATUS: ReadonlyMap<string, Chip> = new Map([
  ['pending_activation', 'pending'],
  ['paused', 'jeda'],
  ['terminated', 'terkunci'],
]);
/**
 * Any status without an entry falls under 'berhenti', so no bot is left without a chip: 'paused'
 * gives 'jeda', and an unknown status gives 'berhenti'.
 */
const chipOf = ({ status }: HaltedStrategy): Chip => CHIP_OF_STATUS.get(status) ?? 'berhenti';

/** Bots halted by a limit on losses or a liquidation, with the reason and, unless locked, a button to start them again. */
export function HaltedBotList({ onBack }: HaltedBotListProps) {
  const t = useTranslate();
  const answer = useServiceQuery(haltedBotsQuery());
  // Empty while loading too, which keeps the chips hidden. The list below looks at `answer.data`
  // to tell loading from having no bots.
  const bots = answer.data?.items ?? [];
  const { shown, filter } = useChipFilter<HaltedStrategy, Chip | 'all'>(bots, [
    { value: 'all', label: t('dash.botFilter.all'), fits: () => true },
    ...CHIPS.map(({ value, text, dot }) => ({
      value,
      dot,
      label: t(text),
      // Compares the group, not the raw status, so the fallback in `chipOf` applies to the filter
      // as well.
      fits: (bot: HaltedStrategy) => chipOf(bot) === value,
    })),
  ]);
  // `args` holds the bot of the start, so only its row shows as busy. The other rows look idle,
  // but a click on them does nothing until the start has ended.
  const { run, pending, args } = useServiceMutation(startHaltedBotMutation);
  return (
    <div className="plate halted-bots">
      <ScreenHead title={t('botRem.title')} detail={t('botRem.subtitle')} onBack={onBack} />
      {bots.length > 0 && (
        <ChipRow>
          <Chips label={t('gridList.filterStatusAria')} {...filter} />
        </ChipRow>
      )}
      <ListStates
        items={answer.data && shown}
        request={answer}
        loading={t('botRem.memuat')}
        failed={t('botRem.errMuat')}
        empty={<EmptyState title={t('botRem.kosongJudul')}>{t('botRem.kosongTeks')}</EmptyState>}
      >
        {(items) => (
          <ul aria-label={t('botRem.title')}>
            {items.map((bot) => (
              <HaltedBotRow
                key={bot.bot_id}
                bot={bot}
                knownAt={answer.dataUpdatedAt}
                isBusy={pending && args?.bot_id === bot.bot_id}
                onStart={() => pending || run(bot)}
              />
            ))}
          </ul>
        )}
      </ListStates>
    </div>
  );
}
