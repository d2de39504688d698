import type { SessionUser } from '#records/auth';

/** Whether somebody may use the controls that are for administrators. The service has the last word. */
export const isAdministrator = (user: SessionUser | null): boolean =>
  user?.is_superuser === true && user.role === 'admin';
