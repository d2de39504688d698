/**
 * Labels results by playbook. The text adds the unit R itself, so pass 2, not "2R".
 */
export const byPlaybook = {
  byPlaybook: {
    title: 'Playbooks',
    target: 'target {{target}}R',
    targetTip: 'The R that this playbook aims at with each trade',
  },
};
