/*
 * Shows how loading and saving stand, next to the buttons that save or reset the form. Before the
 * settings are known it reports either loading or a load failure; afterwards it reports the save
 * state.
 */
import { useTranslate } from '#i18n/useTranslate';
import { Button } from '#ui/Button';
import { SaveStatus } from '#ui/SaveStatus';
import type { NotificationForm } from './useNotificationForm';

const KEYS = {
  idle: 'notif.statusIdle',
  saving: 'ui.saving',
  saved: 'notif.statusSaved',
  failed: 'notif.statusSaveError',
};

/** Save and reset buttons. Disabled until the settings have loaded, because the service only takes the whole record. */
export function SaveBar({ save, reset, isKnown, hasFailed, isChanged, state }: NotificationForm) {
  const t = useTranslate();
  // Taken from the save state, so a second click can't start another save or reset the form during
  // one.
  const isSaving = state === 'saving';
  // Without changes there is nothing to save or reset, so both buttons are disabled.
  const canAct = isKnown && isChanged && !isSaving;
  return (
    <footer className="save-bar buttons-below saves-below">
      {isKnown && <SaveStatus state={state}>{t(KEYS[state])}</SaveStatus>}
      {hasFailed && <SaveStatus state="failed">{t('notif.statusError')}</SaveStatus>}
      {!isKnown && !hasFailed && <SaveStatus state="saving">{t('notif.statusLoading')}</SaveStatus>}
      <Button look="quiet" title={t('notif.resetTitle')} disabled={!canAct} onClick={reset}>
        {t('notif.reset')}
      </Button>
      <Button look="primary" disabled={!canAct} busy={isSaving} onClick={save}>
        {t(isSaving ? 'ui.saving' : 'notif.saveChanges')}
      </Button>
    </footer>
  );
}
