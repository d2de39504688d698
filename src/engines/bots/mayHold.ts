/** Whether a bot with this status can hold coins, which are sold when it is deleted. */
export const mayHold = (status: string): boolean => ['running', 'paused', 'stopped'].includes(status);
