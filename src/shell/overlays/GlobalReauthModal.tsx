/*
 * Draws the two dialogs that `reauthDialogStore` can ask for: a fresh sign-in or the setup of a
 * second factor. The store's `mode` decides which one opens, so they are never open together. A
 * successful sign-in calls `succeed`, while closing or postponing calls `close`.
 */
import { useStore } from 'zustand';
import { goTo } from '#base/address';
import { useLastKnown } from '#base/useLastKnown';
import { ReauthModal } from '#blocks/reauth/ReauthModal';
import { authStore } from '#core/session/authStore';
import { reauthDialogStore } from '#core/stores/reauthDialogStore';
import { useTranslate } from '#i18n/useTranslate';
import { Button } from '#ui/Button';
import { Dialog } from '#ui/overlays/Dialog';

/** Asks for a fresh sign-in, or to set up a second factor, after the service has refused something without it. */
export function GlobalReauthModal() {
  const t = useTranslate();
  const email = useStore(authStore, ({ user }) => user?.email ?? '');
  const { open, mode, operationLabel, isAwaited, close, succeed } = useStore(reauthDialogStore);
  // Null is passed once the store has closed, so that the last wording stays in place while a
  // dialog disappears, instead of switching to the default.
  const what = useLastKnown(open ? (operationLabel ?? t('reauthModal.whatDefault')) : null);
  const goesOn = useLastKnown(open ? isAwaited : null);

  const setUp = () => {
    // Closes the dialog before navigating, since it is mounted globally and would otherwise remain
    // over the settings.
    close();
    goTo({ path: '/settings', query: { panel: 'account' } });
  };
  return (
    <>
      <ReauthModal
        open={open && mode === 'reauth'}
        email={email}
        title={t('reauthModal.globalTitle')}
        desc={t(goesOn ? 'reauthModal.globalDescAwaited' : 'reauthModal.globalDesc', { what })}
        onClose={close}
        onSuccess={succeed}
      />
      <Dialog
        open={open && mode === 'setup2fa'}
        onClose={close}
        closeOnBackdrop={false}
        title={t('reauthModal.twofaTitle')}
        footer={
          <>
            <Button look="quiet" onClick={close}>
              {t('reauthModal.later')}
            </Button>
            <Button look="primary" onClick={setUp}>
              {t('reauthModal.setupTwofaNow')}
            </Button>
          </>
        }
      >
        <p className="f2">{t('reauthModal.twofaDesc', { what })}</p>
      </Dialog>
    </>
  );
}
