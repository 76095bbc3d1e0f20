import { useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Gesture, GestureDetector } from 'react-native-gesture-handler';
import Svg, { Path } from 'react-native-svg';
import { controlName } from '@/widgets/controlNames';
import { corner, shade } from '@/widgets/theme';

interface SignaturePadProps {
  /** What was drawn, as paths; the holder keeps them. */
  strokes: readonly string[];
  onStrokes: (strokes: readonly string[]) => void;
  /** The drawing as a PNG in a data address, after each stroke; "" when it can't be made. */
  onPicture: (picture: string) => void;
}

const at = (x: number, y: number): string => `${Math.round(x * 10) / 10} ${Math.round(y * 10) / 10}`;

/** A finger draws on it. It is lower where a phone on its side has no room: what holds it must shrink, too. */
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
    // The picture is taken of what is on the screen, so the stroke has to be there first.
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
      <View aria-label={controlName('sign')} style={styles.pad}>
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
