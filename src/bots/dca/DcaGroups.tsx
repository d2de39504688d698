/*
 * Offers a button for each group action that has something to act on, and opens the dialog for the
 * one clicked. Pause buttons depend on the bots passed in, resume buttons on counts from the
 * service. The clicked act and direction travel through useRowDialog to DcaGroupDialog as its
 * step.
 */
import { Pause, Play } from 'lucide-react';
import { dcaGroupCountQuery } from '#core/data/bots/dcaGroup';
import { useServiceQuery } from '#core/query/useServiceQuery';
import type { DcaBot } from '#engines/bots/DcaBot';
import { useTranslate } from '#i18n/useTranslate';
import type { Direction } from '#records/units';
import { Button } from '#ui/Button';
import { ChipRow } from '#ui/ChipRow';
import { useRowDialog } from '#ui/useRowDialog';
import { DcaGroupDialog, type GroupStep } from './DcaGroupDialog';

/** Buttons that pause all long or all short bots, and resume those that were paused that way. */
export function DcaGroups({ bots }: { readonly bots: readonly DcaBot[] }) {
  const t = useTranslate();
  // Both hooks run on every render and in the same order, as React requires. A count that is not
  // loaded is 0, which hides its resume button.
  const paused = {
    long: useServiceQuery(dcaGroupCountQuery('long', 'resume')).data?.total ?? 0,
    short: useServiceQuery(dcaGroupCountQuery('short', 'resume')).data?.total ?? 0,
  };
  const { opened, open, close } = useRowDialog<GroupStep>();
  // Compares "is short" on both sides, so a bot whose direction is anything but 'short' counts as
  // long. A running bot without a direction therefore brings up the long button.
  const isRunning = (direction: Direction) =>
    bots.some((bot) => bot.status === 'running' && (bot.direction === 'short') === (direction === 'short'));
  const steps = (
    [
      { act: 'pause', direction: 'long', text: 'dcaList.group.pauseBuy', isThere: isRunning('long') },
      { act: 'pause', direction: 'short', text: 'dcaList.group.pauseSell', isThere: isRunning('short') },
      { act: 'resume', direction: 'long', text: 'dcaList.group.resumeBuy', isThere: paused.long > 0 },
      { act: 'resume', direction: 'short', text: 'dcaList.group.resumeSell', isThere: paused.short > 0 },
    ] as const
  ).filter(({ isThere }) => isThere);
  // The key changes with opened.number, which makes React mount a new dialog with fresh component
  // state.
  return (
    <>
      {steps.length > 0 && (
        <ChipRow>
          {steps.map(({ act, direction, text }) => (
            <Button
              key={text}
              look="quiet"
              icon={act === 'pause' ? Pause : Play}
              onClick={() => open({ act, direction })}
            >
              {t(text)}
            </Button>
          ))}
        </ChipRow>
      )}
      {opened && <DcaGroupDialog key={opened.number} step={opened.about} open={opened.isOpen} onClose={close} />}
    </>
  );
}
