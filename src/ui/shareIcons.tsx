/*
 * Draws small inline SVG icons that share one frame. Each icon hands its props to the frame and
 * adds only its shapes, which inherit the frame's line style unless they override it. Colours come
 * from `currentColor`, so an icon follows the text around it. The icons are hidden from screen
 * readers, so a button that shows nothing else needs its own label.
 */
import type { ReactNode } from 'react';

interface ShareIconProps {
  readonly className?: string;
}

/**
 * Spread on a single shape, these override what it inherits from the `svg`. With `evenodd`, an
 * outline inside another one in the same path stays empty.
 */
const FILLED = { fill: 'currentColor', fillRule: 'evenodd', stroke: 'none' } as const;

/** Shapes without `FILLED` are drawn as lines. */
function ShareMark({ className, children }: ShareIconProps & { readonly children: ReactNode }) {
  // Shapes use a grid of 24 units shown at 20 px, so a line of 1.6 units is about 1.3 px wide.
  return (
    <svg
      width={20}
      height={20}
      viewBox="0 0 24 24"
      className={className}
      aria-hidden="true"
      focusable="false"
      fill="none"
      stroke="currentColor"
      strokeWidth={1.6}
      strokeLinecap="round"
      strokeLinejoin="round"
    >
      {children}
    </svg>
  );
}

export const TelegramIcon = (props: ShareIconProps) => (
  <ShareMark {...props}>
    <path {...FILLED} d="M22 3 2 10.9l6.2 2.4L18 6.8l-7.4 7.7-.3 5.8 3-3.2 4.7 3.4z" />
  </ShareMark>
);

export const WhatsAppIcon = (props: ShareIconProps) => (
  <ShareMark {...props}>
    <path d="m3.5 20.5 1.2-4.3a8.5 8.5 0 1 1 3.2 3.1z" />
    <path
      {...FILLED}
      d="M9.4 7.6c-.9.3-1.5 1.1-1.3 2.2.5 3 3 5.6 6 6.2 1.1.2 2-.4 2.3-1.4l-2.2-1.4-1.1.9c-1.1-.5-2-1.4-2.5-2.5l.9-1.1z"
    />
  </ShareMark>
);

/**
 * The first path holds two outlines, and the inner one leaves the broad stroke hollow.
 */
export const XIcon = (props: ShareIconProps) => (
  <ShareMark {...props}>
    <path {...FILLED} d="M3 3h5.8L21 21h-5.8zm3.3 1.7L16 19.3h1.7L8 4.7z" />
    <path {...FILLED} d="M18 3h2.3l-6.8 7.7-1-1.5zM10.5 13.1l1 1.5L5.9 21H3.6z" />
  </ShareMark>
);

/**
 * One outline runs round the disc and in along the letter, so the letter is a gap that shows the
 * background.
 */
export const FacebookIcon = (props: ShareIconProps) => (
  <ShareMark {...props}>
    <path
      {...FILLED}
      d="M12 2a10 10 0 0 1 1.6 19.9v-7H16l.5-2.9h-2.9v-1.8c0-.9.4-1.6 1.6-1.6h1.2V6.1S15.3 6 14.4 6c-2.3 0-3.8 1.4-3.8 3.9V12H8v2.9h2.6v7A10 10 0 0 1 12 2z"
    />
  </ShareMark>
);

export const InstagramIcon = (props: ShareIconProps) => (
  <ShareMark {...props}>
    <rect x="3" y="3" width="18" height="18" rx="5" />
    <circle cx="12" cy="12" r="4" />
    <circle {...FILLED} cx="17" cy="7" r="1.1" />
  </ShareMark>
);

export const MailIcon = (props: ShareIconProps) => (
  <ShareMark {...props}>
    <rect x="3" y="5" width="18" height="14" rx="2" />
    <path d="m3.5 7 8.5 6 8.5-6" />
  </ShareMark>
);

export const ShareIcon = (props: ShareIconProps) => (
  <ShareMark {...props}>
    <path d="M12 15V3M8 7l4-4 4 4M5 12v7a2 2 0 0 0 2 2h10a2 2 0 0 0 2-2v-7" />
  </ShareMark>
);

export const CheckIcon = (props: ShareIconProps) => (
  <ShareMark {...props}>
    <path d="m4.5 12.5 5 5 10-11" />
  </ShareMark>
);
