/**
 * Guides the user through restricting an API key to the server's addresses. The steps depend on
 * their order: the test in step 4 makes sense after the addresses are saved at the exchange. noIp
 * stands in when there is no address to copy. Several texts carry b tags.
 */
export const ipwl = {
  title: 'IP Whitelist guide',
  intro:
    'Whitelisting restricts your API key so it <b>only works from the Corvane server</b>. An <b>optional but recommended</b> security layer.',
  ipLabel: 'IP addresses of the Corvane server',
  noIp: 'The IP address is not available yet. Contact the admin to enable it.',
  copyAll: 'Copy all',
  copied: 'IP addresses copied',
  copyFailed: 'Failed to copy',
  step1: 'Open <b>API Management</b> at your exchange.',
  step2: 'Choose the API key that you use with Corvane, then <b>Edit</b>.',
  step3: 'Under IP restrictions choose <b>trusted IPs only</b> and paste the addresses above.',
  step4: 'Save, then press <b>Test</b> on that key here.',
  note: 'With a whitelist most exchanges no longer let the key expire.',
  gotIt: 'Got it',
};
