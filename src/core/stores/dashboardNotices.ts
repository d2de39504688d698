import { onUserChange } from '#base/onUserChange';
import { safeGetItem, safeRemoveItem, safeSetItem } from '#base/safeStorage';

/**
 * Storage key for the invitation to look around without an exchange key. Once dismissed, it never returns in this
 * browser.
 */
const TRY_FIRST_DISMISSED_KEY = 'cv.cobaTanpaKunci.tutup';
/** Storage key for the reminder that keys without an IP whitelist expire. Every user with keys has to see it once. */
const IP_WHITELIST_NOTICE_KEY = 'cv.ipWhitelist.tutup';

onUserChange('IP whitelist notice', () => safeRemoveItem(IP_WHITELIST_NOTICE_KEY));

export const isTryFirstDismissed = (): boolean => safeGetItem(TRY_FIRST_DISMISSED_KEY) === '1';
export const dismissTryFirst = () => safeSetItem(TRY_FIRST_DISMISSED_KEY, '1');

export const isIpWhitelistNoticeDismissed = (): boolean => safeGetItem(IP_WHITELIST_NOTICE_KEY) === '1';
export const dismissIpWhitelistNotice = () => safeSetItem(IP_WHITELIST_NOTICE_KEY, '1');
