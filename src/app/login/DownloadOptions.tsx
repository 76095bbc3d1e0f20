/*
 * Shows a full-screen page that names the fixed contents of a download and lets the user tick
 * extras. The ticks are held by the page inside the modal and leave it in one piece, through
 * close, when the slider at the bottom reaches its end. The parent decides through show whether
 * the page is visible.
 */
import { useState } from 'react';
import { Modal, ScrollView, StyleSheet, View } from 'react-native';
import { COLOR_IOS_BG } from '@/foundation/constants/colours';
import type { TextKey } from '@/foundation/texts/UiTexts';
import type { DownloadOptions as Options } from '@/server/sync/plans';
import { Icon } from '@/widgets/Icon';
import { PlainText } from '@/widgets/PlainText';
import { Touch } from '@/widgets/Touch';
import { raised, shade, space, TOUCH, type } from '@/widgets/theme';
import { useInsets } from '@/widgets/useInsets';
import { useTexts } from '@/widgets/useTexts';
import { SlideToConfirm } from './SlideToConfirm';

/**
 * These keys are merely displayed, in this order. They have no switch and aren't part of what
 * close receives.
 */
const ALWAYS: readonly TextKey[] = [
  'dwn_opt_2',
  'dwn_opt_3',
  'dwn_opt_4',
  'dwn_opt_5',
  'dwn_opt_6',
  'dwn_opt_7',
  'dwn_opt_8',
  'dwn_opt_9',
];

/**
 * Each row pairs the field to switch with its label. The field must be a key of Options, because
 * the page reads and writes its state under that name.
 */
const CHOICES: readonly { option: keyof Options; label: TextKey }[] = [
  { option: 'downloadPriceHistory', label: 'dwn_opt_12' },
  { option: 'downloadImage', label: 'dwn_opt_11' },
  { option: 'downloadDocTemplate', label: 'doc_tmpl' },
];

interface DownloadOptionsProps {
  show: boolean;
  /**
   * Calling this doesn't hide the page. The parent has to set show to false, which the login does
   * by leaving its options phase.
   */
  close: (chosen: { downloadOptions: Options }) => void;
}

/**
 * Lists what the first download includes, with optional extras. It can't be dismissed, since the app needs
 * the data.
 */
export const DownloadOptions = ({ show, close }: DownloadOptionsProps) => (
  <Modal
    visible={show}
    aria-label={useTexts().dwn_opt_1}
    animationType="fade"
    statusBarTranslucent
    onRequestClose={() => {}}
  >
    <OptionsPage close={close} />
  </Modal>
);

/**
 * Holds the ticks inside the modal's content. A hidden modal renders nothing, so the page starts
 * with fresh state when it is shown again.
 */
const OptionsPage = ({ close }: Pick<DownloadOptionsProps, 'close'>) => {
  const texts = useTexts();
  const { top, bottom } = useInsets();
  // All extras start switched off, so sliding at once asks for none of them. The object keeps all
  // three fields: ticking just the images gives false, true, false in the order below.
  const [downloadOptions, setDownloadOptions] = useState<Options>({
    downloadPriceHistory: false,
    downloadImage: false,
    downloadDocTemplate: false,
  });
  // Each tick builds its new state from the previous one, so two quick taps before a redraw cancel
  // out instead of one being lost. The slider's callback is renewed with each render and therefore
  // hands over the ticks as last drawn.
  return (
    <View style={[styles.page, { paddingTop: top, paddingBottom: bottom + space.l }]}>
      <ScrollView contentContainerStyle={styles.content}>
        <Heading text={texts.dwn_opt_1} />
        <View>
          {ALWAYS.map((key) => (
            <PlainText key={key} style={styles.line}>
              {texts[key]}
            </PlainText>
          ))}
        </View>
        <Heading text={texts.dwn_opt_10} />
        <View>
          {CHOICES.map(({ option, label }) => (
            <Choice
              key={option}
              text={texts[label]}
              isChosen={downloadOptions[option]}
              toggle={() => setDownloadOptions((all) => ({ ...all, [option]: !all[option] }))}
            />
          ))}
        </View>
      </ScrollView>
      <SlideToConfirm
        isOpacityChangeOnSlide
        containerStyle={styles.bar}
        slideOverStyle={styles.trail}
        thumbElement={
          <View style={styles.thumb}>
            <Icon name="keyboard-double-arrow-right" size={28} color={shade.accent} />
          </View>
        }
        onEndReached={() => close({ downloadOptions })}
      >
        <PlainText style={styles.start}>{texts.start.toUpperCase()}</PlainText>
      </SlideToConfirm>
    </View>
  );
};

/**
 * The dot is placed from the top of the row rather than centred, so it stays beside the first line
 * when a long heading wraps.
 */
const Heading = ({ text }: { text: string }) => (
  <View style={styles.heading}>
    <View style={styles.dot} />
    <PlainText style={styles.headingText}>{text}</PlainText>
  </View>
);

interface ChoiceProps {
  text: string;
  isChosen: boolean;
  toggle: () => void;
}

/**
 * Keeps no state of its own. A press calls toggle, and the box changes when the page passes the
 * new isChosen back.
 */
const Choice = ({ text, isChosen, toggle }: ChoiceProps) => {
  // Shared by the icon and the text, so that both change together.
  const color = isChosen ? shade.accent : shade.quiet;
  return (
    <Touch role="checkbox" aria-checked={isChosen} onPress={toggle} style={styles.choice}>
      <Icon name={isChosen ? 'check-box' : 'indeterminate-check-box'} size={24} color={color} />
      <PlainText numberOfLines={1} style={[styles.choiceText, { color }]}>
        {text}
      </PlainText>
    </Touch>
  );
};

/**
 * The slider's bar is 60 high with a border of 3, which leaves 54 inside. The thumb of 50 is
 * centred in it with 2 to spare above and below, so these heights should be changed together.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: shade.paper },
  content: { flexGrow: 1, gap: space.m, padding: space.l, justifyContent: 'center' },
  heading: { flexDirection: 'row', gap: space.s },
  dot: { width: 8, height: 8, marginTop: 8, borderRadius: 4, backgroundColor: shade.accent },
  headingText: { ...type.body, flex: 1, fontWeight: '600', color: shade.ink },
  line: { ...type.body, lineHeight: 28, marginLeft: space.m, color: shade.quiet },
  choice: { minHeight: TOUCH, marginLeft: space.m, flexDirection: 'row', alignItems: 'center', gap: space.s },
  choiceText: { ...type.body, flexShrink: 1 },
  bar: {
    height: 60,
    marginHorizontal: space.l,
    borderWidth: 3,
    borderRadius: 30,
    borderColor: COLOR_IOS_BG,
    backgroundColor: COLOR_IOS_BG,
  },
  trail: { borderRadius: 30 },
  thumb: {
    width: 60,
    height: 50,
    borderRadius: 30,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'white',
    ...raised,
  },
  start: { fontSize: 17, fontWeight: '500', color: shade.quiet },
});
