/*
 * Turns the heartbeat's status into a dot and a label. The parent's pause matters only while the
 * status is ALIVE; otherwise the dot is quiet and the status picks the text.
 */
import { heartbeatQuery } from '#core/data/system';
import { useServiceQuery } from '#core/query/useServiceQuery';
import { useTranslate } from '#i18n/useTranslate';
import { classes } from '#ui/classes';
import { Dot } from '#ui/Dot';

/**
 * A status without an entry here, or none at all, gets the idle text.
 */
const SILENT = { STALE: 'botStatus.scanStale', ERROR: 'botStatus.scanError' } as const;

/** State of the scanner that trades by itself. A paused one is alive, but doesn't scan. */
export function ScannerState({ isPaused }: { readonly isPaused: boolean }) {
  const t = useTranslate();
  const { data, isError } = useServiceQuery(heartbeatQuery());
  // After a failed request the data may still be an earlier answer, so an error discards it.
  const status = isError ? undefined : data?.status;
  if (status === 'ALIVE') {
    return (
      <span className={classes('scanner sm', isPaused ? 'wn' : 'up alive')}>
        <Dot tone={isPaused ? 'warn' : 'bull'} />
        {t(isPaused ? 'botStatus.scanPaused' : 'botStatus.scanAuto')}
      </span>
    );
  }
  return (
    <span className="scanner sm mu">
      <Dot tone="quiet" />
      {t((status && SILENT[status]) ?? 'botStatus.scanIdle')}
    </span>
  );
}
