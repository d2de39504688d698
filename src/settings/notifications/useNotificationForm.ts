import { notificationPrefsFromWire } from '#core/api/notificationPrefs';
import { choicesOf } from '#core/data/notificationChoices';
import { notificationPreferencesQuery, saveNotificationPreferencesMutation } from '#core/data/notifications';
import { defineForm } from '#core/forms/defineForm';
import { useRecordForm } from '#core/forms/useRecordForm';
import { DEFAULT_NOTIFICATION_PREFERENCES } from '#records/defaultNotificationPreferences';

/** Default settings, shown while the stored ones load. */
export const AT_FIRST = notificationPrefsFromWire(DEFAULT_NOTIFICATION_PREFERENCES);

/** Without `keeps`: anybody who knows the addresses in it can post there, so nothing is stored on the device. */
const notificationForm = defineForm({
  name: 'notifications',
  query: notificationPreferencesQuery(),
  read: choicesOf,
  empty: choicesOf(AT_FIRST),
  save: saveNotificationPreferencesMutation,
});

export const useNotificationForm = () => useRecordForm(notificationForm);

export type NotificationForm = ReturnType<typeof useNotificationForm>;

/** Form props for the parts of the panel. */
export type FormPart = Pick<NotificationForm, 'values' | 'changes' | 'change' | 'isKnown'>;
