/*
 * Places the brand on a coloured page and, if there are children, a sheet with them and the
 * version below it. Without children a spinner takes their place, so the same page serves for
 * waiting and for the form.
 */
import type { ReactNode } from 'react';
import { ActivityIndicator, KeyboardAvoidingView, ScrollView, StyleSheet, View } from 'react-native';
import { AppJson } from '@/startup/AppJson';
import { LightStatusBar } from '@/widgets/LightStatusBar';
import { PlainText } from '@/widgets/PlainText';
import { shade, space, type } from '@/widgets/theme';
import { useInsets } from '@/widgets/useInsets';
import { useTexts } from '@/widgets/useTexts';
import { AppMark } from './AppMark';

interface LoginPageProps {
  /** The current step, while the user waits. */
  note?: string;
  /** Empty while the app is opening. */
  children?: ReactNode;
}

/** Continues the look of the splash screen. */
export const LoginPage = ({ note, children }: LoginPageProps) => {
  const texts = useTexts();
  // The top inset pads the scrolled content, but the bottom one pads the sheet, so that the
  // sheet's colour reaches the lower edge of the screen.
  const { top, bottom } = useInsets();
  // Taps are handled while the keyboard is open, so a button reacts to the first tap instead of
  // merely closing the keyboard.
  return (
    <KeyboardAvoidingView behavior="padding" style={styles.page}>
      <LightStatusBar />
      <ScrollView
        bounces={false}
        keyboardShouldPersistTaps="handled"
        contentContainerStyle={[styles.content, { paddingTop: top }]}
      >
        <View style={styles.brand}>
          <AppMark size={96} />
          <PlainText role="heading" style={styles.name}>
            Ventora
          </PlainText>
          {!children && <ActivityIndicator size="large" color="white" />}
          {note && <PlainText style={styles.note}>{note}</PlainText>}
        </View>
        {children && (
          <View style={[styles.sheet, { paddingBottom: bottom + space.m }]}>
            <View style={styles.column}>
              {children}
              <PlainText style={styles.version}>{`${texts.version}: ${AppJson.version}`}</PlainText>
            </View>
          </View>
        )}
      </ScrollView>
    </KeyboardAvoidingView>
  );
};

/**
 * The brand takes the height that is left over and pushes the sheet down, but keeps at least 200
 * and lets the page scroll when space is short. On a sheet 800 wide the background spans all of
 * it, while the column stops at 420 and is centred.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: shade.accent },
  content: { flexGrow: 1 },
  brand: {
    flexGrow: 1,
    minHeight: 200,
    alignItems: 'center',
    justifyContent: 'center',
    gap: space.s,
    padding: space.l,
  },
  name: { ...type.heading, fontSize: 32, lineHeight: 40, color: 'white' },
  note: { ...type.body, color: 'white', textAlign: 'center' },
  sheet: {
    paddingTop: space.xl,
    paddingHorizontal: space.l,
    borderTopLeftRadius: 24,
    borderTopRightRadius: 24,
    backgroundColor: shade.paper,
  },
  column: { width: '100%', maxWidth: 420, alignSelf: 'center', gap: space.l },
  version: { ...type.small, color: shade.quiet, textAlign: 'center' },
});
