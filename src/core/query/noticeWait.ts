import type { Stop } from '#base/Stop';
import { toast } from '#core/stores/toastStore';
import { translate } from '#i18n/catalogue';

const QUICK_MS = 1_000;

/** Tells the user that a press was heard if its question isn't ready soon, until the returned function is called. */
export function noticeWait(): Stop {
  let notice = 0;
  const timer = setTimeout(() => {
    notice = toast.info(translate('confirmDanger.checking'), { durationMs: 0 });
  }, QUICK_MS);
  return () => {
    clearTimeout(timer);
    toast.dismiss(notice);
  };
}
