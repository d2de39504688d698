import { onUserChange } from '#base/onUserChange';
import { safeGetItem, safeRemoveItem, safeSetItem } from '#base/safeStorage';

/** Storage key for the reminder that keys without an IP whitelist expire. Every user with keys has to see it once. */
const KEY = 'cv.ipWhitelist.tutup';

onUserChange('IP whitelist notice', () => safeRemoveItem(KEY));

export const isIpWhitelistNoticeDismissed = (): boolean => safeGetItem(KEY) === '1';
export const dismissIpWhitelistNotice = () => safeSetItem(KEY, '1');
