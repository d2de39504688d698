/*
 * Shows whether the phone lets the application send push notifications, and asks for the
 * permission on request. The permission is the whole state here: it is read on mount and again
 * from the answer to the request. Once it is granted the button goes away and a hint takes its
 * place, as this row has no action for turning push off.
 */
import { Bell } from 'lucide-react';
import { useEffect, useState } from 'react';
import { hasPushPermission, requestPushPermission } from '#core/phone/pushPermission';
import { toast } from '#core/stores/toastStore';
import { useTranslate } from '#i18n/useTranslate';
import { Button } from '#ui/Button';
import { PushRow } from './PushRow';

/** Push notifications in the phone application, where the phone asks for the permission. */
export function PhonePush() {
  const t = useTranslate();
  const [isOn, setIsOn] = useState(false);
  const [isBusy, setIsBusy] = useState(false);

  useEffect(() => {
    hasPushPermission().then(setIsOn);
  }, []);

  async function turnOn(): Promise<void> {
    setIsBusy(true);
    // The answer sets the state directly, and a refusal also gives a message.
    const isAllowed = await requestPushPermission();
    setIsOn(isAllowed);
    if (!isAllowed) toast.error(t('notif.pushApkDenied'));
    setIsBusy(false);
  }

  return (
    <PushRow
      title={t('notif.pushApkTitle')}
      icon={Bell}
      label={t('notif.pushApkDeviceLabel')}
      sub={t('notif.pushApkDeviceSub')}
      isOn={isOn}
      note={isOn && t('notif.pushApkOffHint')}
    >
      {!isOn && (
        <Button size="sm" busy={isBusy} onClick={turnOn}>
          {t(isBusy ? 'notif.pushWorking' : 'notif.pushSubscribe')}
        </Button>
      )}
    </PushRow>
  );
}
