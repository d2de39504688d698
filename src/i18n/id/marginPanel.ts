/**
 * Indonesian texts that divide an account's margin into free, held by the exchange, and set aside
 * for orders that bots may still place. Each `Tip` text explains the figure of the label it is
 * named after.
 */
export const marginPanel = {
  title: 'Margin',
  walletBot: 'Akun bot',
  walletMain: 'Akun utama',
  free: 'Bebas',
  exchangeHeld: 'Ditahan bursa',
  exchangeHeldTip: 'Margin posisi dan order terbuka, seperti yang dilaporkan bursa.',
  botReserved: 'Disisihkan',
  botReservedTip:
    'Belum terpakai, tapi disisihkan untuk order bot yang masih mungkin dan sebagai cadangan di pengaturanmu.',
  equity: 'Ekuitas',
  freeTip: 'Seluruh isi akun ini, terpakai maupun bebas.',
  committed: 'Terikat bot',
  committedTip: 'Yang boleh dipakai semua bot di akun ini, dibanding saldonya.',
  noMargin: '{{n}} tanpa margin',
  noMarginTip: 'Bot yang saat ini tidak menahan margin.',
};
