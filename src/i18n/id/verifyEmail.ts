export const verifyEmail = {
  title: 'Verifikasi email',
};
