/**
 * Indonesian texts for linking a Telegram account. Once linked, it receives the user's
 * notifications and can trade for the user by command. That is why confirm tells someone who
 * opened a link carrying a Telegram account to go on just when they asked the bot for it
 * themselves. linkError sorts failures by cause: alreadyLinkedOther and userInvalid don't suggest
 * a plain retry, as the others do. invalidState and stateMismatch share one wording, and so do
 * linkFail and generic, so a change to one usually belongs in its twin.
 */
export const telegram = {
  telegram: {
    field: {
      label: 'Telegram',
      help: 'Bot mengirim yang kamu centang untuknya di Notifikasi, dan dari obrolannya kamu bisa trading lewat perintah.',
    },
    loadFailed: 'Tidak bisa dimuat.',
    notConfigured: '⚠ Login lewat Telegram belum aktif.',
    linked: { id: 'Terhubung · ID {{telegramId}}' },
    unlink: { cta: 'Putuskan', busy: 'Memutuskan…' },
    connectPrompt: 'Belum terhubung.',
    connect: { cta: 'Hubungkan Telegram', busy: 'Membuka Telegram…' },
    processing: 'Menghubungkan…',
    startError: 'Gagal memulai proses link Telegram.',
    confirm: {
      title: 'Hubungkan akun Telegram ini?',
      source:
        'Kamu membuka tautan yang membawa akun Telegram. Lanjutkan hanya jika kamu sendiri yang memintanya ke bot.',
      power: 'Akun Telegram itu akan menerima notifikasi kamu, dan bisa trading untuk kamu lewat perintah.',
      cta: 'Ya, ini milik saya',
    },
    linkNotice: {
      ok: 'Telegram berhasil terhubung ke akun ini.',
      tokenError: 'Tautan Telegram ini tidak bisa dipakai. Minta yang baru ke bot.',
    },
    linkError: {
      alreadyLinkedOther: 'Akun Telegram ini sudah terhubung ke akun lain.',
      stateCookieMissing: 'Sesi link sudah kedaluwarsa atau cookie tidak ada. Coba lagi.',
      invalidState: 'Percobaan link Telegram ini sudah tidak berlaku. Mulai lagi.',
      stateMismatch: 'Percobaan link Telegram ini sudah tidak berlaku. Mulai lagi.',
      tokenExchangeFail: 'Gagal memverifikasi Telegram. Coba lagi.',
      invalidSignature: 'Data dari Telegram tidak bisa diverifikasi. Coba lagi.',
      linkFail: 'Gagal menghubungkan Telegram. Coba lagi.',
      userInvalid: 'Sesi tidak valid. Masuk lagi.',
      generic: 'Gagal menghubungkan Telegram. Coba lagi.',
    },
  },
};
