/*
 * Shows what a screen displays when it has no data to show, and the banners that tell of a
 * condition. The first section sets loading, empty and failed side by side, the second goes
 * through the tones of a note, with and without an icon or something at its end. It keeps no
 * state, and its buttons change nothing; the one input is the page's language.
 */
import { KeyRound, Pause } from 'lucide-react';
import { Button } from '#ui/Button';
import { EmptyState } from '#ui/EmptyState';
import { FailedState } from '#ui/FailedState';
import { Note } from '#ui/Note';
import { Skeleton } from '#ui/Skeleton';
import { SkeletonRows } from '#ui/SkeletonRows';
import { SkeletonText } from '#ui/SkeletonText';
import { Spinner } from '#ui/Spinner';
import { Section } from '#workbench/Section';
import { useSay } from '#workbench/useSay';

export function States() {
  const say = useSay();
  // A fragment, so the two sections get no element around them. In the banner about paused
  // trading, the explicit space keeps the bold sentence apart from the next one, as JSX drops the
  // line break between them.
  return (
    <>
      <Section title="Loading, empty, error" wide>
        <div className="bleed states">
          <div className="loading">
            <Skeleton width="40%" />
            <SkeletonText lines={2} />
            <SkeletonRows rows={2} rowHeight={20} label={say('Memuat posisi', 'Loading positions')} />
            <Spinner />
          </div>
          <EmptyState title={say('Belum ada posisi aktif', 'No active positions yet')}>
            {say('Buka Trade untuk mulai.', 'Open Trade to get started.')}
          </EmptyState>
          <FailedState title={say('Posisi gagal dimuat', 'Failed to load positions')} onRetry={() => {}} />
        </div>
      </Section>
      <Section title="Banners">
        <div className="bleed notes">
          <Note
            end={
              <a className="link" href="#download">
                {say('Unduh', 'Download')}
              </a>
            }
          >
            {say('Versi 2.4 tersedia.', 'Version 2.4 is available.')}
          </Note>
          <Note tone="ok">{say('Kunci API terhubung.', 'The API key is connected.')}</Note>
          <Note tone="warn" icon={Pause} end={<Button size="sm">{say('Lanjutkan', 'Resume')}</Button>}>
            <b className="m">{say('Trading otomatis dijeda.', 'Automatic trading is paused.')}</b>{' '}
            {say('Entry baru menunggu.', 'New entries wait.')}
          </Note>
          <Note tone="bad" icon={KeyRound} end={<Button size="sm">{say('Ganti', 'Replace')}</Button>}>
            {say('BYBIT menolak kunci API.', 'BYBIT rejected the API key.')}
          </Note>
        </div>
      </Section>
    </>
  );
}
