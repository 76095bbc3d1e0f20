import { useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Gesture, GestureDetector } from 'react-native-gesture-handler';
import Svg, { Path } from 'react-native-svg';
import { controlName } from '@/widgets/controlNames';
import { corner, shade } from '@/widgets/theme';

export interface SignaturePadProps {
  /** The drawing as SVG paths, held by the parent. */
  strokes: readonly string[];
  onStrokes: (strokes: readonly string[]) => void;
  /** Called after each stroke with the drawing as a PNG in a data URL; "" when that fails. */
  onPicture: (picture: string) => void;
}

const at = (x: number, y: number): string => `${Math.round(x * 10) / 10} ${Math.round(y * 10) / 10}`;

/** A surface to draw on. It shrinks in landscape, so its container must be able to shrink, too. */
export const SignaturePad = ({ strokes, onStrokes, onPicture }: SignaturePadProps) => {
  const [stroke, setStroke] = useState('');
  const drawn = useRef('');
  const svg = useRef<Svg>(null);

  const draw = (path: string) => {
    drawn.current = path;
    setStroke(path);
  };

  const finish = () => {
    if (drawn.current === '') return;
    onStrokes([...strokes, drawn.current]);
    draw('');
    // The picture is taken from the screen, so the stroke must be rendered first.
    requestAnimationFrame(() =>
      requestAnimationFrame(() => {
        if (!svg.current) return onPicture('');
        svg.current.toDataURL((base64) => onPicture(base64 && `data:image/png;base64,${base64}`));
      }),
    );
  };

  const pan = Gesture.Pan()
    .runOnJS(true)
    .minDistance(0)
    .maxPointers(1)
    .onBegin(({ x, y }) => draw(`M${at(x, y)}L${at(x, y)}`))
    .onUpdate(({ x, y }) => draw(`${drawn.current}L${at(x, y)}`))
    .onFinalize(finish);

  return (
    <GestureDetector gesture={pan}>
      <View role="img" aria-label={controlName('sign')} style={styles.pad}>
        <Svg ref={svg} width="100%" height="100%" style={StyleSheet.absoluteFill}>
          {[...strokes, stroke].map((path, place) => (
            <Path
              // biome-ignore lint/suspicious/noArrayIndexKey: strokes are only ever added
              key={place}
              d={path}
              fill="none"
              stroke="black"
              strokeWidth={3}
              strokeLinecap="round"
              strokeLinejoin="round"
            />
          ))}
        </Svg>
      </View>
    </GestureDetector>
  );
};

const styles = StyleSheet.create({
  pad: {
    height: 450,
    flexShrink: 1,
    overflow: 'hidden',
    borderWidth: 1,
    borderColor: shade.accent,
    borderRadius: corner.m,
    backgroundColor: 'white',
  },
});
