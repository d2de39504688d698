export const confirm = {
  confirm: {
    delete: {
      consequence: {
        active: 'Pending order akan di-cancel dan posisi/inventory yang tersisa ditutup secara market saat ini juga.',
      },
    },
  },
};
