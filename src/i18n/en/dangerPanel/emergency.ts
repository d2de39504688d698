/**
 * Reports the result of an emergency close. The failed suffix starts with a space and a dot
 * because it follows the closed count: "Closed 3 positions · 1 failed (…)". Without that space the
 * two would run together.
 */
export const emergency = {
  emergencyModalTitle: '⚠ Emergency close · AUTO positions',
  emergencyModalConfirmIdle: 'Yes, emergency close',
  emergencyNoPositions: 'AUTO is paused. There was no open position to close.',
  emergencyClosedCount_one: 'AUTO is paused. Closed {{count}} position',
  emergencyClosedCount_other: 'AUTO is paused. Closed {{count}} positions',
  emergencyFailedSuffix: ' · {{count}} failed ({{detail}})',
};
