export const botsScreen = {
  backToHub: 'Kembali ke semua bot',
};
