export const resetPassword = {
  title: 'Atur ulang kata sandi',
};
