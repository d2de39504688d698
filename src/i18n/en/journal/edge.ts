/**
 * Labels the average R of a selection. The plural follows count, not decided: 10 trades with 8
 * decided leaves 2 neither won nor lost.
 */
export const edge = {
  edge: {
    title: 'Edge of {{name}}',
    avgR: 'Average R',
    vsTarget: 'target {{v}}',
    sub_one: '{{count}} trade, {{decided}} won or lost',
    sub_other: '{{count}} trades, {{decided}} won or lost',
    lowSample: 'too few to tell',
  },
};
