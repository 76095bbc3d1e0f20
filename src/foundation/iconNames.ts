import type AntDesign from '@expo/vector-icons/AntDesign';
import type Entypo from '@expo/vector-icons/Entypo';
import type EvilIcons from '@expo/vector-icons/EvilIcons';
import type FontAwesome from '@expo/vector-icons/FontAwesome';
import type Foundation from '@expo/vector-icons/Foundation';
import type MaterialCommunityIcons from '@expo/vector-icons/MaterialCommunityIcons';
import type MaterialIcons from '@expo/vector-icons/MaterialIcons';
import type SimpleLineIcons from '@expo/vector-icons/SimpleLineIcons';

interface Families {
  material: typeof MaterialIcons;
  'material-community': typeof MaterialCommunityIcons;
  'font-awesome': typeof FontAwesome;
  antdesign: typeof AntDesign;
  entypo: typeof Entypo;
  'evil-icons': typeof EvilIcons;
  'simple-line': typeof SimpleLineIcons;
  foundation: typeof Foundation;
}

export type IconFamily = keyof Families;

/** The icons of a family; "material" is the usual one. */
export type IconName<Family extends IconFamily = 'material'> = keyof Families[Family]['glyphMap'] & string;

/** An icon whose family stands beside it. */
export type AnyIconName = { [Family in IconFamily]: IconName<Family> }[IconFamily];

/** An icon with its family, for tables that use several. */
export type FamilyIcon = {
  [Family in IconFamily]: readonly [name: IconName<Family>, family: Family];
}[IconFamily];
