import { type ReactNode, useRef, useState } from 'react';
import { KeyboardAvoidingView, StyleSheet, View } from 'react-native';

/** Fills its parent and keeps its content above the keyboard, also on screens with a header. */
export const AboveKeyboard = ({ children }: { children: ReactNode }) => {
  const place = useRef<View>(null);
  const [top, setTop] = useState(0);
  return (
    <View
      ref={place}
      onLayout={() => place.current?.measureInWindow((_x, y) => setTop(y))}
      style={styles.fill}
    >
      <KeyboardAvoidingView behavior="padding" keyboardVerticalOffset={top} style={styles.fill}>
        {children}
      </KeyboardAvoidingView>
    </View>
  );
};

const styles = StyleSheet.create({ fill: { flex: 1 } });
