/**
 * One fallback message for a failed action on a simulated bot.
 */
export const actions = { actionFailed: 'Aksi gagal' };
