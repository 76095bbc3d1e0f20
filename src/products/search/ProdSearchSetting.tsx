import { Modal, StyleSheet, View } from 'react-native';
import type { Texts } from '@/foundation/texts/UiTexts';
import { ListRow } from '@/widgets/ListRow';
import { PlainText } from '@/widgets/PlainText';
import { Toggle } from '@/widgets/Toggle';
import { Touch } from '@/widgets/Touch';
import { shade, space, TOUCH, type } from '@/widgets/theme';
import { useInsets } from '@/widgets/useInsets';

type Change = (isOn: boolean) => void;

interface ProdSearchSettingProps {
  willModalOpen: boolean;
  onBackClick: () => void;
  saveSearchValue: boolean;
  onSaveSearchClick: Change;
  showImageValue: boolean;
  onShowImageClick: Change;
  enableDeepSearch: boolean;
  onDeepSearchChange: Change;
  enableRandomSearch: boolean;
  onRandomSearchChange: Change;
  lang: Texts;
}

interface OptionProps {
  title: string;
  message: string;
  value: boolean;
  onChange: Change;
}

const Option = ({ title, message, value, onChange }: OptionProps) => (
  <ListRow
    title={title}
    subtitle={message}
    end={<Toggle aria-label={title} value={value} onValueChange={onChange} />}
  />
);

/** How products are searched and shown. */
export const ProdSearchSetting = ({
  willModalOpen,
  onBackClick,
  saveSearchValue,
  onSaveSearchClick,
  showImageValue,
  onShowImageClick,
  enableDeepSearch,
  onDeepSearchChange,
  enableRandomSearch,
  onRandomSearchChange,
  lang,
}: ProdSearchSettingProps) => {
  const { top } = useInsets();
  return (
    <Modal visible={willModalOpen} animationType="slide" statusBarTranslucent onRequestClose={() => {}}>
      <View style={[styles.page, { paddingTop: top }]}>
        <View style={styles.bar}>
          <Touch onPress={onBackClick} style={styles.side}>
            <PlainText style={styles.close}>{lang.close.toUpperCase()}</PlainText>
          </Touch>
          <PlainText role="heading" style={styles.title}>
            {lang.preference}
          </PlainText>
          <View style={styles.side} />
        </View>
        <Option
          title={lang.remember_search}
          message={lang.remember_search_msg}
          value={saveSearchValue}
          onChange={onSaveSearchClick}
        />
        <Option
          title={lang.show_img}
          message={lang.show_img_msg}
          value={showImageValue}
          onChange={onShowImageClick}
        />
        <Option
          title={lang.deep_search}
          message={lang.deep_search_msg}
          value={enableDeepSearch}
          onChange={onDeepSearchChange}
        />
        <Option
          title={lang.fulltext_search}
          message={lang.fulltext_search_msg}
          value={enableRandomSearch}
          onChange={onRandomSearchChange}
        />
      </View>
    </Modal>
  );
};

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: shade.paper },
  bar: {
    minHeight: 56,
    flexDirection: 'row',
    alignItems: 'center',
    borderBottomWidth: 1,
    borderBottomColor: shade.line,
  },
  side: { width: 96, minHeight: TOUCH, justifyContent: 'center', paddingHorizontal: space.m },
  close: { ...type.body, fontWeight: 'bold', color: shade.danger },
  title: { ...type.title, flex: 1, textAlign: 'center', color: shade.ink },
});
