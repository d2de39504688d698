import { onUserChange } from '#base/onUserChange';
import { safeGetItem, safeRemoveItem, safeSetItem } from '#base/safeStorage';

/** The invitation to look around without an exchange key; dismissed, it is gone for good in this browser. */
const TRY_FIRST_DISMISSED_KEY = 'cv.cobaTanpaKunci.tutup';
/** The reminder that keys without an IP whitelist expire. Everybody with keys has to see it once. */
const IP_WHITELIST_NOTICE_KEY = 'cv.ipWhitelist.tutup';

onUserChange('IP whitelist notice', () => safeRemoveItem(IP_WHITELIST_NOTICE_KEY));

export const isTryFirstDismissed = (): boolean => safeGetItem(TRY_FIRST_DISMISSED_KEY) === '1';
export const dismissTryFirst = () => safeSetItem(TRY_FIRST_DISMISSED_KEY, '1');

export const isIpWhitelistNoticeDismissed = (): boolean => safeGetItem(IP_WHITELIST_NOTICE_KEY) === '1';
export const dismissIpWhitelistNotice = () => safeSetItem(IP_WHITELIST_NOTICE_KEY, '1');
