import type { SessionUser } from '#records/auth';

/** Whether to offer the controls for administrators. The service has the last word. */
export const isAdministrator = (user: SessionUser | null): boolean =>
  user?.is_superuser === true && user.role === 'admin';
