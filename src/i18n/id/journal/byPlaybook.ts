/**
 * Playbook targets in R; a target of 2 reads "target 2R".
 */
export const byPlaybook = {
  byPlaybook: {
    title: 'Playbook',
    target: 'target {{target}}R',
    targetTip: 'R yang ditargetkan playbook ini untuk tiap trade',
  },
};
