export const pairConflictModal = {
  srcManual: 'manual trading',
  srcAuto: 'automatic trading',
  srcGrid: 'a grid bot',
  srcDca: 'a DCA bot',
  srcOther: 'another source',
  joiner: ' and ',
  switch_split: {
    title: '{{PAIR}} is already in use',
    body: '{{PAIR}} is in use by {{X}} on the same account. Split the account in API Keys so that both can run.',
    secondary: 'Later',
    primary: 'Open API Keys',
  },
  use_subaccount: {
    title: '{{PAIR}} is already in use',
    body: '{{PAIR}} is in use by {{X}} on this sub-account. Use another sub-account, or stop what is running first.',
    close: 'Got it',
  },
  other: {
    title: '{{PAIR}} is already in use',
    body: '{{PAIR}} is in use by {{X}}. Stop what is running first, or choose another pair.',
    close: 'Got it',
  },
};
