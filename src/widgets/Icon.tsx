import AntDesign from '@expo/vector-icons/AntDesign';
import Entypo from '@expo/vector-icons/Entypo';
import EvilIcons from '@expo/vector-icons/EvilIcons';
import FontAwesome from '@expo/vector-icons/FontAwesome';
import Foundation from '@expo/vector-icons/Foundation';
import MaterialCommunityIcons from '@expo/vector-icons/MaterialCommunityIcons';
import MaterialIcons from '@expo/vector-icons/MaterialIcons';
import SimpleLineIcons from '@expo/vector-icons/SimpleLineIcons';
import { type ComponentType, lazy, Suspense } from 'react';
import type { ColorValue, StyleProp, TextStyle } from 'react-native';
import type { AnyIconName } from '@/foundation/iconNames';
import { isLoaded, loadAsync } from '@/platform/fonts';
import { report } from '@/platform/report';
import { PlainText } from './PlainText';

interface Glyph {
  name: AnyIconName | '';
  size?: number;
  color?: ColorValue;
  style?: StyleProp<TextStyle>;
}

interface IconProps extends Glyph {
  /** "MaterialIcons" by default. */
  family?: string;
}

/** Keyed by the bare family name: "evil-icons", "EvilIcons" and "evilicon" all match. */
const FAMILIES = {
  material: MaterialIcons,
  materialcommunity: MaterialCommunityIcons,
  fontawesome: FontAwesome,
  antdesign: AntDesign,
  entypo: Entypo,
  evil: EvilIcons,
  simpleline: SimpleLineIcons,
  foundation: Foundation,
};

/** Loads all icon fonts in advance, as browsers can't fetch them offline. */
export const loadIcons = async (): Promise<void> => {
  await Promise.allSettled(Object.values(FAMILIES).map(({ font }) => loadAsync(font)));
};

const bareName = (family: string): string =>
  family
    .toLowerCase()
    .replace(/[^a-z]/g, '')
    .replace(/icons?$/, '');

interface SetIconProps extends Glyph {
  set: ComponentType<Glyph & { 'aria-hidden': boolean }> & {
    getFontFamily: () => string;
    glyphMap: Readonly<Record<string, number>>;
  };
}

/**
 * The packages' components load the font. Once it is there, a plain text looks the same and takes half the
 * time, which counts on screens with a hundred icons.
 */
const SetIcon = ({ set: AnyIcon, ...look }: SetIconProps) => {
  const fontFamily = AnyIcon.getFontFamily();
  // Screen readers would read the glyph's character.
  if (!isLoaded(fontFamily)) return <AnyIcon {...look} aria-hidden />;
  const { name, size = DEFAULT_SIZE, color, style } = look;
  const glyph = AnyIcon.glyphMap[name];
  return (
    <PlainText
      aria-hidden
      selectable={false}
      style={[{ fontSize: size, color }, style, { fontFamily, fontWeight: 'normal', fontStyle: 'normal' }]}
    >
      {glyph ? String.fromCodePoint(glyph) : name && '?'}
    </PlainText>
  );
};

/** As in the packages. */
const DEFAULT_SIZE = 12;

/** The main bundle contains only the icons that the app itself names. This component loads the others. */
const OtherIcon = lazy(async () => {
  try {
    const { allIcons } = await import('./allIcons');
    for (const family of Object.keys(FAMILIES) as (keyof typeof FAMILIES)[]) {
      Object.assign(FAMILIES[family].glyphMap, allIcons[family]);
    }
  } catch (error) {
    report(error, 'loading the names of all icons');
  }
  return { default: SetIcon };
});

export const Icon = ({ family = '', name, ...look }: IconProps) => {
  const bare = bareName(family);
  const set = Object.hasOwn(FAMILIES, bare) ? FAMILIES[bare as keyof typeof FAMILIES] : MaterialIcons;
  const icon = { ...look, name, set: set as SetIconProps['set'] };
  if (!name || Object.hasOwn(set.glyphMap, name)) return <SetIcon {...icon} />;
  return (
    <Suspense>
      <OtherIcon {...icon} />
    </Suspense>
  );
};
