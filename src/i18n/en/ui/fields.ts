/**
 * Messages about what is typed into a field, and about copying. {{limit}} is itself still allowed:
 * with a limit of 5, “At most 5” accepts 5 and refuses 5.1.
 */
export const fields = {
  unclearNumber: '“{{text}}” is unclear as a number. Write it like 65000 or 0.5.',
  atMost: 'At most {{limit}}',
  atLeast: 'At least {{limit}}',
  required: 'Please fill this in',
  email: 'Write a full email address, like name@example.com',
  url: 'Write a full address that begins with https://',
  tooShort: 'At least {{n}} characters',
  wrongForm: 'Please check this entry',
  charactersLeft: 'Characters left: {{n}}',
  copy: 'Copy',
  copied: 'Copied',
  copyFailed: 'Copying failed',
};
