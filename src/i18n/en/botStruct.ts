/**
 * Explains whether a grid's structure can still be edited: open before activation, read-only once
 * the bot is deployed.
 */
export const botStruct = {
  editable: 'The bot is not activated yet. Range, grid count, and preset can still be changed.',
  frozen:
    'Structure is locked after deployment. Changing the structure requires stopping the bot and redeploying. The fields below are read-only.',
};
