export const confirm = {
  confirm: {
    delete: {
      consequence: {
        active: 'Pending orders will be cancelled and the remaining position or inventory closed at market right now.',
      },
    },
  },
};
