import { encode } from 'uqr';
import './qrCode.css';

interface QrCodeProps {
  /** What a camera reads from it. */
  readonly text: string;
  /** What it is for, for screen readers: "QR code for the authenticator app". */
  readonly label: string;
}

/** Black on white in both themes, as cameras want it, and drawn in the page: what it says leaves the device with nobody. */
export function QrCode({ text, label }: QrCodeProps) {
  const { size, data } = encode(text, { ecc: 'M', border: 0 });
  const dark = data.flatMap((row, y) => row.flatMap((isDark, x) => (isDark ? `M${x} ${y}h1v1h-1z` : [])));
  return (
    <svg className="qr-code" viewBox={`0 0 ${size} ${size}`} role="img" aria-label={label} shapeRendering="crispEdges">
      <path d={dark.join('')} />
    </svg>
  );
}
