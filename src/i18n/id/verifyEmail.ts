export const verifyEmail = {
  title: 'Verifikasi e-mail',
};
