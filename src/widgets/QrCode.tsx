import { create } from 'qrcode';
import { useMemo } from 'react';
import Svg, { Image, Path, Rect } from 'react-native-svg';

interface QrCodeProps {
  data: string;
  size: number;
  /** URL of a picture for the middle of the code. */
  logo?: string;
}

/** The empty border that QR readers need, in modules. */
const QUIET = 2;
/** Share of the code's width. The highest error correction level makes up for the covered area. */
const LOGO = 0.25;

const drawModules = (data: string, hasLogo: boolean): { path: string; side: number } => {
  const { modules } = create(data, { errorCorrectionLevel: hasLogo ? 'H' : 'M' });
  let path = '';
  for (let row = 0; row < modules.size; row += 1) {
    for (let column = 0; column < modules.size; column += 1) {
      if (modules.get(row, column)) path += `M${column + QUIET} ${row + QUIET}h1v1h-1z`;
    }
  }
  return { path, side: modules.size + 2 * QUIET };
};

export const QrCode = ({ data, size, logo }: QrCodeProps) => {
  const { path, side } = useMemo(() => drawModules(data, Boolean(logo)), [data, logo]);
  const logoSide = side * LOGO;
  const logoStart = (side - logoSide) / 2;
  return (
    <Svg width={size} height={size} viewBox={`0 0 ${side} ${side}`} aria-label={data}>
      <Rect width={side} height={side} fill="white" />
      <Path d={path} fill="black" />
      {logo && <Image href={logo} x={logoStart} y={logoStart} width={logoSide} height={logoSide} />}
    </Svg>
  );
};
