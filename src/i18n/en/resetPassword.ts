export const resetPassword = {
  title: 'Reset your password',
};
