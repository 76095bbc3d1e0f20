/*
 * Lays out four switches in a modal window: remembering the search, showing pictures, and two
 * search modes. It keeps no state of its own: each switch shows the value passed in and hands the
 * new one to its callback, so the parent must pass that value back for the switch to move.
 */
import type { Texts } from '@/foundation/texts/UiTexts';
import { ScreenModal } from '@/widgets/ScreenModal';
import { SwitchRow } from '@/widgets/SwitchRow';

type Change = (isOn: boolean) => void;

/**
 * Each value is paired with the callback that changes it. Closing the window only calls
 * onBackClick; there is nothing to confirm or undo, as changes were already reported one by one.
 */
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

/** Search and display options. */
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
}: ProdSearchSettingProps) => (
  <ScreenModal open={willModalOpen} onClose={onBackClick} title={lang.preference}>
    <SwitchRow
      title={lang.remember_search}
      subtitle={lang.remember_search_msg}
      value={saveSearchValue}
      onChange={onSaveSearchClick}
    />
    <SwitchRow
      title={lang.show_img}
      subtitle={lang.show_img_msg}
      value={showImageValue}
      onChange={onShowImageClick}
    />
    <SwitchRow
      title={lang.deep_search}
      subtitle={lang.deep_search_msg}
      value={enableDeepSearch}
      onChange={onDeepSearchChange}
    />
    <SwitchRow
      title={lang.fulltext_search}
      subtitle={lang.fulltext_search_msg}
      value={enableRandomSearch}
      onChange={onRandomSearchChange}
    />
  </ScreenModal>
);
