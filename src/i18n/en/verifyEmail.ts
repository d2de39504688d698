export const verifyEmail = {
  title: 'Verify your e-mail',
};
