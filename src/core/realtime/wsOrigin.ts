import { API_ORIGIN } from '#base/settings';

/** Origin of the service's sockets: wss if the service uses https. */
export const WS_ORIGIN = API_ORIGIN.replace(/^http/, 'ws');
