/*
 * Asks the user to confirm one pause or resume for all DCA bots of a direction, sends it, and then
 * reports what happened. The count query tells how many bots the step would reach and on which
 * exchanges. From that count, the refusal and the mutation's answer, content() picks one body and
 * footer pair for the dialog. With a single exchange there is one confirm button, otherwise a
 * choice between all exchanges and one of them. Once the mutation has answered, Report takes the
 * place of the choice.
 */
import { useJustChanged } from '#base/useJustChanged';
import { RefusalNote } from '#blocks/refusal/RefusalNote';
import { changeDcaGroupMutation, DCA_GROUP, dcaGroupCountQuery } from '#core/data/bots/dcaGroup';
import { useRefusal } from '#core/query/useRefusal';
import { useServiceMutation } from '#core/query/useServiceMutation';
import { useServiceQuery } from '#core/query/useServiceQuery';
import { useTranslate } from '#i18n/useTranslate';
import type { DcaGroupResult } from '#records/dcaBots';
import type { Direction } from '#records/units';
import { Button } from '#ui/Button';
import { Dialog } from '#ui/overlays/Dialog';
import { SkeletonText } from '#ui/SkeletonText';

/**
 * One group action. DcaGroups creates it on a click, and the same pair selects the count query and
 * goes to the mutation, so the number shown and the action sent refer to the same act and
 * direction.
 */
export interface GroupStep {
  readonly act: 'pause' | 'resume';
  readonly direction: Direction;
}

interface DcaGroupDialogProps {
  readonly step: GroupStep;
  readonly open: boolean;
  readonly onClose: () => void;
}

/** Pauses or resumes a group of DCA bots on one or all exchanges, and then shows the result for each bot. */
export function DcaGroupDialog({ step, open, onClose }: DcaGroupDialogProps) {
  const t = useTranslate();
  const { act, direction } = step;
  const isPause = act === 'pause';
  const counted = useServiceQuery(dcaGroupCountQuery(direction, act));
  const [refusal] = useRefusal(DCA_GROUP, open);
  const { run, pending, answer: report } = useServiceMutation(changeDcaGroupMutation);
  // Binds an exchange and returns the click handler, so nothing is sent during rendering. Null as
  // exchange means all exchanges.
  const execute = (exchange: string | null) => () => run({ act, direction, exchange });
  const dir = t(direction === 'short' ? 'dcaList.group.dirSell' : 'dcaList.group.dirBuy');
  // Also 0 while the count is loading or has failed, so it says "no bots" only after counted.data
  // has been checked.
  const total = counted.data?.total ?? 0;
  // Sorted by name, so that the buttons keep their places whatever order the service lists the
  // exchanges in.
  const exchanges = Object.entries(counted.data?.per_exchange ?? {}).sort(([a], [b]) => a.localeCompare(b));
  // The close button appears where the action was, so the second click of a double click would hit it.
  const hasJustCome = useJustChanged(report ?? refusal);
  const close = (
    <Button look="primary" onClick={() => hasJustCome() || onClose()}>
      {t('ui.close')}
    </Button>
  );
  // Disabled during the mutation, like closing the dialog itself, so that the user stays to see
  // the answer.
  const cancel = (
    <Button look="quiet" disabled={pending} onClick={onClose}>
      {t('ui.cancel')}
    </Button>
  );

  // The order of the checks matters. A report comes first, because the count may be anything once
  // the bots have changed. The check for missing data must stand before the one for zero, or the
  // "nothing to do" text would show during loading, as total falls back to 0.
  function content() {
    if (report) return { body: <Report of={report} isPause={isPause} />, footer: close };
    if (refusal)
      return { body: <RefusalNote error={refusal} fallback={t('dcaList.group.errorAction')} />, footer: close };
    if (counted.isError)
      return { body: <RefusalNote error={counted.error} fallback={t('dcaList.group.errorAction')} />, footer: close };
    if (!counted.data) return { body: <SkeletonText />, footer: cancel };
    if (total === 0)
      return {
        body: <p>{t(isPause ? 'dcaList.group.emptyPause' : 'dcaList.group.emptyResume', { dir })}</p>,
        footer: close,
      };
    const note = <p className="mu">{t(isPause ? 'dcaList.group.notePause' : 'dcaList.group.noteResume')}</p>;
    // Undefined if the count has no entries per exchange. The choice below then offers just the
    // button for all exchanges.
    const [only] = exchanges;
    // With one exchange there is nothing to choose, so the text names it and the button sends its
    // name instead of null. A per_exchange with one entry and a total of 3 gives a question about
    // 3 bots on that exchange.
    if (only && exchanges.length === 1) {
      const verb = t(isPause ? 'dcaList.group.verbPause' : 'dcaList.group.verbResume');
      return {
        body: (
          <>
            <p>{t('dcaList.group.confirmBody', { verb, count: total, dir, scope: only[0] })}</p>
            {note}
          </>
        ),
        footer: (
          <>
            {cancel}
            <Button look="primary" busy={pending} onClick={execute(only[0])}>
              {pending
                ? t('dcaList.group.processing')
                : t(isPause ? 'dcaList.group.confirmPauseLabel' : 'dcaList.group.confirmResumeLabel')}
            </Button>
          </>
        ),
      };
    }
    // Here a click on a scope sends the change at once, with no further question. The mutation
    // state is shared, so the first button looks busy also when one exchange was chosen, and the
    // others are disabled meanwhile.
    return {
      body: (
        <>
          <p>{t('dcaList.group.scopeTitle')}</p>
          <Button look="primary" busy={pending} onClick={execute(null)}>
            {t('dcaList.group.allExchanges', { count: total })}
          </Button>
          {exchanges.map(([exchange, count]) => (
            <Button key={exchange} disabled={pending} onClick={execute(exchange)}>
              {t('dcaList.group.exchangeCount', { exchange, count })}
            </Button>
          ))}
          {note}
        </>
      ),
      footer: cancel,
    };
  }
  const { body, footer } = content();
  // An attempt to close the dialog is ignored while the mutation is pending.
  return (
    <Dialog
      open={open}
      onClose={() => pending || onClose()}
      title={t(isPause ? 'dcaList.group.titlePause' : 'dcaList.group.titleResume')}
      footer={footer}
    >
      <div className="stack">{body}</div>
    </Dialog>
  );
}

/**
 * Shows the counts, then the bots that need attention. The note on skipped bots is left out after
 * a pause.
 */
function Report({ of: report, isPause }: { readonly of: Partial<DcaGroupResult>; readonly isPause: boolean }) {
  const t = useTranslate();
  // The answer may lack any of these lists. A missing one counts as empty, so the lengths below
  // can be read without checks.
  const { acted = [], skipped = [], failed = [], column_failed: unsaved = [] } = report;
  const ids = (bots: readonly { readonly bot_id: string }[]) => bots.map(({ bot_id }) => bot_id).join(', ');
  return (
    <>
      <p>{t('dcaList.group.result', { acted: acted.length, skipped: skipped.length, failed: failed.length })}</p>
      {unsaved.length > 0 && (
        <p className="wn">
          {t('dcaList.group.columnFailed', { count: unsaved.length })}
          <br />
          {ids(unsaved)}
        </p>
      )}
      {failed.length > 0 && <p className="dn">{t('dcaList.group.failedIds', { ids: ids(failed) })}</p>}
      {!isPause && skipped.length > 0 && <p className="mu">{t('dcaList.group.skippedNoteResume')}</p>}
    </>
  );
}
