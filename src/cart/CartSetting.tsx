/*
 * Shows a modal list of the places from which products can be added, followed by the printer
 * preference. The catalog, package and group rows each appear only while their flag is on; the
 * item list has no condition, so one way is left even with the three flags off. Pressing a row
 * only calls the handler that the parent passed in.
 */
import { ScrollView } from 'react-native';
import { flags, isOn } from '@/foundation/state/flags';
import type { Texts } from '@/foundation/texts/UiTexts';
import { BluetoothPrinterPreference } from '@/output/contentSwitches/BluetoothPrinterPreference';
import { Icon } from '@/widgets/Icon';
import { ListRow } from '@/widgets/ListRow';
import { ScreenModal } from '@/widgets/ScreenModal';
import { shade } from '@/widgets/theme';

interface CartSettingProps {
  /**
   * The component keeps no open state of its own: the parent has to change this when onBackClick
   * is called.
   */
  willModalOpen: boolean;
  onBackClick: () => void;
  /**
   * In spite of their names, these four are press handlers and return nothing. The component
   * gathers them as ways and gives one to each row.
   */
  isItemCatalog: () => void;
  isItemPackage: () => void;
  isItemGroup: () => void;
  isItemList: () => void;
  lang: Texts;
}

const Way = ({ title, subtitle, onPress }: { title: string; subtitle?: string; onPress: () => void }) => (
  <ListRow
    title={title}
    subtitle={subtitle}
    end={<Icon name="chevron-right" size={24} color={shade.quiet} />}
    onPress={onPress}
  />
);

/** The ways to add products that the company uses, and the switches for receipts. */
export const CartSetting = ({ willModalOpen, onBackClick, lang, ...ways }: CartSettingProps) => (
  <ScreenModal open={willModalOpen} onClose={onBackClick} title={lang.option}>
    <ScrollView>
      {isOn(flags.app_catalog) && (
        <Way title={lang.item_catalog} subtitle={lang.item_catalog_msg} onPress={ways.isItemCatalog} />
      )}
      {isOn(flags.app_item_package) && (
        <Way title={lang.item_package} subtitle={lang.item_package_msg} onPress={ways.isItemPackage} />
      )}
      {isOn(flags.app_item_group) && (
        <Way title={lang.item_grp} subtitle={lang.item_grp_msg} onPress={ways.isItemGroup} />
      )}
      <Way title={lang.item_list} subtitle={lang.item_list_msg} onPress={ways.isItemList} />
      <BluetoothPrinterPreference language={lang} />
    </ScrollView>
  </ScreenModal>
);
