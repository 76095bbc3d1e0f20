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
import { report } from '@/platform/report';

interface Glyph {
  name: string;
  size?: number;
  color?: ColorValue;
  style?: StyleProp<TextStyle>;
}

interface IconProps extends Glyph {
  /** "MaterialIcons" without one. */
  family?: string;
}

/** By the bare name of the family: "evil-icons", "EvilIcons" and "evilicon" are one. */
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

/** Fetches the icons of every family: a browser that has lost its connection could not do so any more. */
export const loadIcons = async (): Promise<void> => {
  await Promise.allSettled(Object.values(FAMILIES).map((family) => family.loadFont()));
};

/** Names that the families have since changed. */
const RENAMED: Readonly<Record<string, string>> = { exclamationcircleo: 'exclamation-circle' };

const bareName = (family: string): string =>
  family
    .toLowerCase()
    .replace(/[^a-z]/g, '')
    .replace(/icons?$/, '');

interface SetIconProps extends Glyph {
  set: ComponentType<Glyph & { 'aria-hidden': boolean }>;
}

const SetIcon = ({ set: AnyIcon, ...look }: SetIconProps) => (
  // A screen reader would read the letter that the picture stands for.
  <AnyIcon {...look} aria-hidden />
);

/** Browsers start with the icons that the app itself names; this one brings the others. */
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
  const shown = RENAMED[name] ?? name;
  // Each set names its own icons; names also come from the back office.
  const icon = { ...look, name: shown, set: set as SetIconProps['set'] };
  if (!shown || Object.hasOwn(set.glyphMap, shown)) return <SetIcon {...icon} />;
  return (
    <Suspense>
      <OtherIcon {...icon} />
    </Suspense>
  );
};
