/*
 * Shows whether deletion of the account has been requested and offers the matching button, to
 * request it or to cancel it. The status query decides which button appears, while both mutations
 * report into one `result` note through `showResult`. A successful request also signs the user out
 * after a pause, and that step belongs to the mutation, not to the component.
 */
import { useState } from 'react';
import {
  accountDeletionQuery,
  cancelAccountDeletionMutation,
  requestAccountDeletionMutation,
} from '#core/data/profile';
import { formatMoment } from '#core/format/ages';
import { refusalText } from '#core/format/refusalText';
import { readApiError } from '#core/http/readApiError';
import { useServiceMutation } from '#core/query/useServiceMutation';
import { useServiceQuery } from '#core/query/useServiceQuery';
import { rememberUser } from '#core/session/rememberUser';
import { signOutAction } from '#core/session/signOutAction';
import { translate } from '#i18n/catalogue';
import { useTranslate } from '#i18n/useTranslate';
import { Button } from '#ui/Button';
import { Note } from '#ui/Note';
import { SettingsCard } from '#ui/SettingsCard';
import { SettingsField } from '#ui/SettingsField';

/** Milliseconds to read the confirmation before the user is signed out. */
const READING_MS = 2500;

const requestDeletionMutation = {
  ...requestAccountDeletionMutation,
  // As a function, this looks the texts up when the question is asked, not when the module loads.
  // The numbers 1 to 3 give the keys `hapusAkunModalC1` to `hapusAkunModalC3`.
  asks: () => ({
    title: translate('dangerPanel.hapusAkunModalTitle'),
    consequences: [1, 2, 3].map((n) => translate(`dangerPanel.hapusAkunModalC${n}`)),
    confirmLabel: translate('dangerPanel.hapusAkunModalConfirm'),
  }),
  // Part of the mutation, so that it runs even if the user has left this panel.
  succeeded() {
    // The check is created before the wait and asked after it, so nobody is signed out if it
    // returns false once the 2500 ms are over.
    const isStillThere = rememberUser();
    setTimeout(() => isStillThere() && signOutAction(), READING_MS);
  },
};

interface Result {
  readonly tone: 'ok' | 'bad';
  readonly text: string;
}

/**
 * Only the code DELETION_BLOCKED has a text of its own here; other errors, including those that
 * `readApiError` can't read, are worded by `refusalText`.
 */
const failureOf = (error: unknown): Result => ({
  tone: 'bad',
  text:
    readApiError(error)?.code === 'DELETION_BLOCKED' ? translate('dangerPanel.hapusAkunTerhalang') : refusalText(error),
});

/** Requests the deletion of the account, and can cancel it until it has happened. */
export function AccountDeletionCard() {
  const t = useTranslate();
  const { data: status, isPending, isError } = useServiceQuery(accountDeletionQuery());
  const request = useServiceMutation(requestDeletionMutation);
  const cancel = useServiceMutation(cancelAccountDeletionMutation);
  const [result, setResult] = useState<Result | null>(null);
  // Callbacks for one run of either mutation; `success` is the part of the text's key after
  // "dangerPanel.". Clearing the note at the start keeps an old success from standing there while
  // a new attempt is under way.
  const showResult = (success: string) => ({
    onStart: () => setResult(null),
    onSuccess: () => setResult({ tone: 'ok', text: t(`dangerPanel.${success}`) }),
    onError: (error: unknown) => setResult(failureOf(error)),
  });
  // Undefined until the status has loaded, so the request button is the one shown at first;
  // `isPending` keeps it disabled until then.
  const requestedAt = status?.requested_at;
  // Blockers matter only before a request. With a `requestedAt`, without a status, or with null
  // for `penghalang`, the list is empty and neither the list nor the tall layout appears.
  const blockers = requestedAt ? [] : (status?.penghalang ?? []);
  return (
    <SettingsCard title={t('dangerPanel.hapusAkunBtn')}>
      {/* Above the button, because below it the note would be past the visible end of the page. */}
      {result && (
        <Note tone={result.tone} role={result.tone === 'ok' ? 'status' : 'alert'}>
          <span className="vh">{result.tone === 'ok' ? '✓ ' : '⚠ '}</span>
          {result.text}
        </Note>
      )}
      <SettingsField
        tall={blockers.length > 0}
        label={t('dangerPanel.hapusAkunLabel')}
        help={t('dangerPanel.hapusAkunHelp')}
      >
        {requestedAt ? (
          <>
            <span>{t('dangerPanel.hapusAkunDiminta', { tanggal: formatMoment(requestedAt) })}</span>
            <Button disabled={cancel.pending} onClick={() => cancel.run(undefined, showResult('hapusAkunBatalSukses'))}>
              {t('dangerPanel.hapusAkunBatalBtn')}
            </Button>
          </>
        ) : (
          <Button
            look="danger"
            disabled={request.pending || isPending}
            onClick={() => request.run(undefined, showResult('hapusAkunSukses'))}
          >
            {t(request.pending ? 'dangerPanel.hapusAkunBtnPending' : 'dangerPanel.hapusAkunBtn')}
          </Button>
        )}
        {isError && <span className="hint">{t('dangerPanel.hapusAkunCekGagal')}</span>}
        {blockers.length > 0 && (
          <ul className="deletion-blockers sm f2">
            {blockers.map(({ jenis, keterangan }) => (
              <li key={jenis + keterangan}>{keterangan}</li>
            ))}
          </ul>
        )}
      </SettingsField>
    </SettingsCard>
  );
}
