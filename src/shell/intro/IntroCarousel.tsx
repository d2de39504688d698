/*
 * Shows the slides side by side on a track and moves it by a full width for each step, so the
 * index `slide` alone decides what is visible, which dot is lit and which buttons appear. Swipes
 * and the button for the next slide both go through `move`, which keeps the index in range. Every
 * way out goes through `finish`, which records that the introduction has been seen and passes the
 * choice on. Slides out of view are inert, so the keyboard cannot reach them.
 */
import { type ReactNode, type TouchEvent, useRef, useState } from 'react';
import { currentPlace } from '#base/address';
import { useTranslate } from '#i18n/useTranslate';
import { Button } from '#ui/Button';
import { Logo } from '#ui/Logo';
import { BrakePicture } from './BrakePicture';
import { markIntroDone } from './introDone';
import { KeyPicture } from './KeyPicture';
import { ModulesPicture } from './ModulesPicture';
import './intro.css';

/**
 * The texts are translation keys. `title` is also the React key of the section and of the dot, so
 * it must be unique.
 */
const SLIDES: readonly { readonly title: string; readonly text: string; readonly picture: ReactNode }[] = [
  { title: 'intro.s1.judul', text: 'intro.s1.isi', picture: <ModulesPicture /> },
  { title: 'intro.s2.judul', text: 'intro.s2.isi', picture: <KeyPicture /> },
  { title: 'intro.s3.judul', text: 'intro.s3.isi', picture: <BrakePicture /> },
];

/**
 * Follows the list, so a slide added there needs no change here.
 */
const LAST = SLIDES.length - 1;
/** A shorter movement of the finger is no swipe. */
const SWIPE_PX = 48;

/**
 * With three slides, -1 becomes 0 and 3 becomes 2, so a swipe past either end changes nothing.
 */
const clamp = (index: number) => Math.min(Math.max(index, 0), LAST);
/**
 * The address can choose the first slide, counted from 0: "1" opens the second and "9" the last. A
 * missing or unreadable number gives NaN, which `|| 0` turns into the first slide.
 */
const firstSlide = () => clamp(Number.parseInt(currentPlace().query.get('intro_slide') ?? '', 10) || 0);

interface IntroCarouselProps {
  /** Called with the user's choice: to sign in or to register. */
  readonly onFinish: (choice: 'masuk' | 'daftar') => void;
}

/** Introduction that new users see first in the phone application. */
export default function IntroCarousel({ onFinish }: IntroCarouselProps) {
  const t = useTranslate();
  // Passes the function itself, so the address is read for the initial state only and later
  // renders keep the user's position.
  const [slide, setSlide] = useState(firstSlide);
  // Where the current touch began, or null between touches. It is a ref because a change needs no
  // new render.
  const touchedAt = useRef<number | null>(null);
  // Works from the latest index, so two steps before the next render add up.
  const move = (step: number) => setSlide((now) => clamp(now + step));

  const finish = (choice: 'masuk' | 'daftar') => {
    // Recorded before the parent reacts, since `onFinish` may take this screen away.
    markIntroDone();
    onFinish(choice);
  };

  const endTouch = ({ changedTouches }: TouchEvent) => {
    const end = changedTouches[0]?.clientX ?? 0;
    // Negative when the finger moved left: from 300 to 200 gives -100, which leads to the next
    // slide.
    const way = touchedAt.current === null ? 0 : end - touchedAt.current;
    // Must be cleared, because the start handler fills only a null and would otherwise measure the
    // next swipe from this one's start.
    touchedAt.current = null;
    if (Math.abs(way) > SWIPE_PX) move(way < 0 ? 1 : -1);
  };

  return (
    <main
      className="intro-screen"
      onTouchStart={({ touches }) => {
        // Keeps the first position until the touch ends, so a second finger does not restart the
        // measurement.
        touchedAt.current ??= touches[0]?.clientX ?? null;
      }}
      onTouchEnd={endTouch}
    >
      <header>
        <Logo />
        <Button look="quiet" onClick={() => finish('masuk')}>
          {t('intro.lewati')}
        </Button>
      </header>
      <div className="intro-window">
        <div className="intro-track" style={{ transform: `translateX(${slide * -100}%)` }}>
          {SLIDES.map(({ title, text, picture }, index) => (
            <section key={title} inert={index !== slide}>
              <div className="intro-picture">{picture}</div>
              <h1>{t(title)}</h1>
              <p className="f2">{t(text)}</p>
            </section>
          ))}
        </div>
      </div>
      <footer>
        <div className="intro-dots">
          {SLIDES.map(({ title }, index) => (
            <i key={title} className={index === slide ? 'on' : undefined} />
          ))}
        </div>
        {slide < LAST ? (
          <Button look="primary" size="big" onClick={() => move(1)}>
            {t('intro.lanjut')}
          </Button>
        ) : (
          // The second tap of a double tap was meant for the button that was here before.
          <>
            <Button look="primary" size="big" onClick={({ detail }) => detail < 2 && finish('daftar')}>
              {t('intro.daftar')}
            </Button>
            <Button size="big" onClick={() => finish('masuk')}>
              {t('intro.masuk')}
            </Button>
          </>
        )}
      </footer>
    </main>
  );
}
