import type { ReactNode } from 'react';
import { View } from 'react-native';
import { Button } from '@/widgets/Button';
import { Stateful } from './Stateful';

/** Adds a button that opens the window. */
export const withOpenButton = (draw: (isOpen: boolean, close: () => void) => ReactNode) => () => (
  <Stateful start={false}>
    {(isOpen, change) => (
      <View>
        <Button kind="secondary" text="Open" onPress={() => change(true)} />
        {draw(isOpen, () => change(false))}
      </View>
    )}
  </Stateful>
);
