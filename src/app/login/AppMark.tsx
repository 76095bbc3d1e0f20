import Svg, { Circle, Path } from 'react-native-svg';

/** The same drawing as `assets/app/mark.svg`, inlined so that the login form doesn't wait for an image. */
export const AppMark = ({ size }: { size: number }) => (
  <Svg width={size} height={size} viewBox="0 0 512 512">
    <Path
      d="M128 170L226 372L392 118"
      fill="none"
      stroke="white"
      strokeWidth={64}
      strokeLinecap="round"
      strokeLinejoin="round"
    />
    <Circle cx={392} cy={340} r={34} fill="#ffae42" />
  </Svg>
);
