/**
 * Words the introduction in three slides, with buttons to skip, go on, register or sign in. The
 * slide keys are flat strings that contain a dot, which is why they are quoted; there is no nested
 * s1 object, so a lookup that splits at dots would not find them.
 */
export const intro = {
  lewati: 'Skip',
  lanjut: 'Next',
  daftar: 'Create a free account',
  masuk: 'I already have an account',
  's1.judul': 'Analysis, execution, bots, and a journal. One account.',
  's1.isi': 'Zone detection on the chart, orders from your hand, Grid and DCA bots, everything logged automatically.',
  's2.kartu': 'Your API key permissions',
  's2.judul': 'Your funds stay in your exchange account.',
  's2.isi':
    'You connect with your own API key, trade-only with no withdrawal permission. We can never move your funds.',
  's3.rem': 'Loss limits: active',
  's3.hp': 'device off',
  's3.judul': 'Risk brakes run on the server, not on your phone.',
  's3.isi': 'The loss limits you set keep working even when the app is closed or your device is off.',
};
