/*
 * Opens a dialog that asks the user to set up a second factor, when the system information
 * requires one and the profile has none. Both buttons and closing the dialog record the dismissal
 * under the user's id in the session area. The primary button then leads to the account panel of
 * the settings.
 */
import { ShieldCheck } from 'lucide-react';
import { useStore } from 'zustand';
import { goTo } from '#base/address';
import { useDismissal } from '#base/useDismissal';
import { profileQuery } from '#core/data/profile';
import { systemInfoQuery } from '#core/data/system';
import { useServiceQuery } from '#core/query/useServiceQuery';
import { authStore } from '#core/session/authStore';
import { useTranslate } from '#i18n/useTranslate';
import { Button } from '#ui/Button';
import { Icon } from '#ui/Icon';
import { Dialog } from '#ui/overlays/Dialog';

/** Asks for a second factor if the service requires one, once per browser tab. */
export function TwofaRequiredPopup() {
  const t = useTranslate();
  const userId = useStore(authStore, ({ user }) => user?.id ?? '');
  const { data: system } = useServiceQuery(systemInfoQuery());
  const { data: profile } = useServiceQuery(profileQuery());
  // Stores who has dismissed it, since the next user of this browser tab has to be asked too.
  const { isDismissed, dismiss } = useDismissal({ key: 'twofa:popup:dismissed', value: userId, area: 'session' });

  const setUp = () => {
    // Dismissed first, or the dialog would stay open over the settings it leads to.
    dismiss();
    goTo({ path: '/settings', query: { panel: 'account' } });
  };
  // Waits for the profile, so that users who have a second factor don't see the dialog flash up
  // during loading. A loaded profile without `totp_enabled` counts as having none.
  return (
    <Dialog
      open={system?.require_2fa === true && profile !== undefined && profile.totp_enabled !== true && !isDismissed}
      onClose={dismiss}
      closeOnBackdrop={false}
      title={t('twofaBanner.title')}
      footer={
        <>
          <Button look="quiet" onClick={dismiss}>
            {t('twofaBanner.later')}
          </Button>
          <Button look="primary" onClick={setUp}>
            {t('twofaBanner.cta')}
          </Button>
        </>
      }
    >
      <p className="twofa-why f2">
        <Icon of={ShieldCheck} />
        {t('twofaBanner.text')}
      </p>
    </Dialog>
  );
}
