/** For an address that names an unknown tab. */
export function NotFoundView({ tab }: { readonly tab: string }) {
  return (
    <section className="empty" lang="id">
      <span aria-hidden="true">◇</span>
      <h1>
        <b>Halaman ga ditemukan</b>
      </h1>
      <p>
        Halaman <b>{tab}</b> ga ada. Mungkin link lama / salah ketik. Balik ke Dashboard lewat menu atas.
      </p>
    </section>
  );
}
