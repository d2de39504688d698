/**
 * English texts for the list of signed-in devices, from loading it to revoking one session or all
 * of them. The help for logging out everywhere warns that this device is included, and
 * `logoutAll.count` takes the number of sessions.
 */
export const sessions = {
  deviceUnknown: 'Unknown device',
  sessions: {
    title: 'Signed-in devices',
    col: { device: 'Device', ip: 'IP address', lastActive: 'Last active' },
    loading: 'Loading sessions…',
    error: 'Failed to load sessions. Please refresh the page.',
    empty: 'No sessions.',
    thisDevice: 'This device',
    revoke: { cta: 'Revoke', busy: 'Revoking…' },
    logoutAll: {
      label: 'All devices',
      help: 'Revoke ALL sessions, including this device. Old tokens are rejected immediately on refresh, effectively logging out everywhere.',
      cta: 'Log out',
      count: 'Log out all ({{count}} sessions)',
      busy: 'Logging out…',
    },
  },
};
