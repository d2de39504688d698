/**
 * Message for a pair that something else already uses. The src texts and joiner read as {{X}}, as
 * in “a grid bot and a DCA bot”. switch_split offers a sub-account as the way out, while other
 * asks to stop what runs or choose another pair.
 */
export const pairConflictModal = {
  srcManual: 'manual trading',
  srcAuto: 'automatic trading',
  srcGrid: 'a grid bot',
  srcDca: 'a DCA bot',
  srcOther: 'another source',
  joiner: ' and ',
  switch_split: {
    title: '{{PAIR}} is already in use',
    body: '{{PAIR}} is in use by {{X}} on the same account. Both can run once bots and AUTO trade on a sub-account: connect its key in API Keys. What these run in {{PAIR}} now has to be stopped or closed first.',
    secondary: 'Later',
    primary: 'Open API Keys',
  },
  other: {
    title: '{{PAIR}} is already in use',
    body: '{{PAIR}} is in use by {{X}}. Stop what is running first, or choose another pair.',
    close: 'Got it',
  },
};
