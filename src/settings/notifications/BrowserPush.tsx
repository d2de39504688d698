/*
 * Lets the user switch web push on and off for this browser. On mount it looks up the current
 * subscription, and from then on the button calls turnOn or turnOff, depending on that state. Both
 * handlers hold the busy flag while they wait, and PushRow draws the result.
 */
import { MonitorSmartphone } from 'lucide-react';
import { useEffect, useState } from 'react';
import { currentPushSubscription, subscribeWebPush, unsubscribeWebPush, webPushPermission } from '#core/push/webPush';
import { toast } from '#core/stores/toastStore';
import { useTranslate } from '#i18n/useTranslate';
import { Button } from '#ui/Button';
import { PushRow } from './PushRow';

export function BrowserPush() {
  const t = useTranslate();
  const [isOn, setIsOn] = useState(false);
  // Passed as a function, so React calls it once for the first render and not on later ones.
  const [permission, setPermission] = useState(webPushPermission);
  const [isBusy, setIsBusy] = useState(false);
  // A subscription that exists can still be turned off, so a denied permission disables the button
  // only while push is off.
  const isBlocked = !isOn && permission === 'denied';

  useEffect(() => {
    currentPushSubscription().then((subscription) => setIsOn(subscription !== null));
  }, []);

  async function turnOn(): Promise<void> {
    setIsBusy(true);
    try {
      // The state follows the returned value, so a call that ends without a subscription leaves
      // the row off.
      setIsOn(await subscribeWebPush());
    } catch (error) {
      // No message if the user has just denied the permission.
      const isDenied = error instanceof Error && error.message === 'PERMISSION_DENIED';
      if (!isDenied) toast.error(t('notif.pushSubError'));
    }
    // Subscribing can change the permission, so it is read again after success and failure alike.
    // After a denial this brings up the blocked note, which takes the place of a toast.
    setPermission(webPushPermission());
    setIsBusy(false);
  }

  async function turnOff(): Promise<void> {
    setIsBusy(true);
    // The row stays on when the call reports failure, so the user can try again.
    if (await unsubscribeWebPush()) setIsOn(false);
    else toast.error(t('notif.pushUnsubError'));
    setIsBusy(false);
  }

  const does = isOn ? 'notif.pushUnsub' : 'notif.pushSubscribe';
  return (
    <PushRow
      title={t('notif.pushTitle')}
      icon={MonitorSmartphone}
      label={t('notif.pushDeviceLabel')}
      sub={t('notif.pushDeviceSub')}
      isOn={isOn}
      note={isBlocked && t('notif.pushBlocked')}
    >
      <Button
        look={isOn ? 'quietDanger' : 'plain'}
        size="sm"
        disabled={isBlocked}
        busy={isBusy}
        onClick={isOn ? turnOff : turnOn}
      >
        {t(isBusy ? 'notif.pushWorking' : does)}
      </Button>
    </PushRow>
  );
}
