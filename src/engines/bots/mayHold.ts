/** Whether a bot of this status can have coins, which are sold when it is deleted. */
export const mayHold = (status: string): boolean => ['running', 'paused', 'stopped'].includes(status);
