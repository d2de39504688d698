import { encode } from 'uqr';
import './qrCode.css';

interface QrCodeProps {
  /** Text that a camera reads from the code. */
  readonly text: string;
  /** Says what the code is for, to screen readers: "QR code for the authenticator app". */
  readonly label: string;
}

/** Black on white in both themes, as cameras need it. Drawn in the page, so that its secret never leaves the device. */
export function QrCode({ text, label }: QrCodeProps) {
  const { size, data } = encode(text, { ecc: 'M', border: 0 });
  const dark = data.flatMap((row, y) => row.flatMap((isDark, x) => (isDark ? `M${x} ${y}h1v1h-1z` : [])));
  return (
    <svg className="qr-code" viewBox={`0 0 ${size} ${size}`} role="img" aria-label={label} shapeRendering="crispEdges">
      <path d={dark.join('')} />
    </svg>
  );
}
