/*
 * Asks for the list of exchanges, without a token.
 */
import { callService } from './callService';

export const getExchanges = () => callService('GET /markets/exchanges', {});
