import { API_ORIGIN } from '#base/settings';

/** The service's origin for sockets: wss where the rest goes over https. */
export const WS_ORIGIN = API_ORIGIN.replace(/^http/, 'ws');
