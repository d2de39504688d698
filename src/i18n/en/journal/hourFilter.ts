/**
 * Labels the filter by hour. The text adds ":00" without padding, so hour 9 gives "9:00" and "09"
 * gives "09:00".
 */
export const hourFilter = {
  hourFilter: {
    chip: '{{hour}}:00',
    chipLog: 'Trade log: {{hour}}:00',
    clear: 'Clear the hour',
    botOnlyNote: "This hour's result comes from bots alone, so the trade log has none of it.",
  },
};
