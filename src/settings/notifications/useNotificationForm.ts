import { notificationPrefsFromWire } from '#core/api/notificationPrefs';
import { choicesOf } from '#core/data/notificationChoices';
import { notificationPreferencesQuery, saveNotificationPreferencesMutation } from '#core/data/notifications';
import { defineForm } from '#core/forms/defineForm';
import { useRecordForm } from '#core/forms/useRecordForm';
import { DEFAULT_NOTIFICATION_PREFERENCES } from '#records/defaultNotificationPreferences';

/** Shown until it is known what the user has set. */
export const AT_FIRST = notificationPrefsFromWire(DEFAULT_NOTIFICATION_PREFERENCES);

/** Whoever knows the addresses in it can write there, so nothing of it is kept on the device. */
const notificationForm = defineForm({
  name: 'notifications',
  query: notificationPreferencesQuery(),
  read: choicesOf,
  empty: choicesOf(AT_FIRST),
  save: saveNotificationPreferencesMutation,
});

export const useNotificationForm = () => useRecordForm(notificationForm);

export type NotificationForm = ReturnType<typeof useNotificationForm>;

/** What each part of the panel gets of the form. */
export type FormPart = Pick<NotificationForm, 'values' | 'changes' | 'change' | 'isKnown'>;
