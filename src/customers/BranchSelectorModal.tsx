/*
 * Lists branches, narrows them by the typed text and hands the pressed one to `onChoose`. The
 * options button replaces the list with switches for the details in each row, and closing those
 * brings the list back. One component draws both views, so the typed text and the chosen details
 * outlast the change between them. Choosing doesn't call `onClose`: the owner of the modal has to
 * take it away after a choice.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { addressText, branchAddress } from '@/documents/addresses';
import { withStraightQuotes } from '@/foundation/helper/text';
import { flags, isOn } from '@/foundation/state/flags';
import { fold } from '@/storage/engine/fields';
import { DataList } from '@/widgets/DataList';
import { IconButton } from '@/widgets/IconButton';
import { ListRow } from '@/widgets/ListRow';
import { noMatch } from '@/widgets/noMatch';
import { PlainText } from '@/widgets/PlainText';
import { ScreenModal } from '@/widgets/ScreenModal';
import { SearchInput } from '@/widgets/SearchInput';
import { Touch } from '@/widgets/Touch';
import { shade, space, TOUCH, type } from '@/widgets/theme';
import { useTexts } from '@/widgets/useTexts';
import type { Branch } from './customerPick';
import { customerText } from './customerTexts';
import { ShowOptions } from './ShowOptions';
import { type RowDetails, SHOWN_IN_BRANCHES, useRowDetails } from './useRowDetails';

interface BranchSelectorModalProps {
  branches: readonly Branch[];
  /** The customer's name. */
  name: string;
  onClose: () => void;
  /** Called without a branch to choose the customer as a whole. */
  onChoose: (branch?: Branch) => void;
}

const BranchRow = ({
  branch,
  shown,
  onPress,
}: {
  branch: Branch;
  shown: RowDetails;
  onPress: () => void;
}) => {
  const texts = useTexts();
  // The attendant follows the code on one line and keeps its own case: code 'kl01' with attendant
  // 'Front desk' reads 'KL01 . Front desk'.
  const attendant = shown.attendant && branch.branch_attn ? ` . ${branch.branch_attn}` : '';
  return (
    <Touch onPress={onPress} style={styles.row}>
      <PlainText style={styles.name}>{branch.branch_name.toUpperCase()}</PlainText>
      <PlainText style={styles.detail}>{branch.branch_code.toUpperCase() + attendant}</PlainText>
      {(['billing', 'shipping'] as const).map(
        (kind) =>
          shown[kind] && (
            <PlainText key={kind} style={styles.detail}>
              {texts[kind]} {addressText(branch, branchAddress[kind])}
            </PlainText>
          ),
      )}
    </Touch>
  );
};

/** Asks for one of the customer's branches. */
export const BranchSelectorModal = ({ branches, name, onClose, onChoose }: BranchSelectorModalProps) => {
  const texts = useTexts();
  // The switches change `shown` through `show`, and the rows read the same `shown`, so a change is
  // visible as soon as the list is back.
  const { shown, show } = useRowDetails(SHOWN_IN_BRANCHES);
  const [showsOptions, setShowsOptions] = useState(false);
  // Kept here and not only in the input, which is unmounted while the options show. It gets the
  // text back through `preset`.
  const [text, setText] = useState('');

  // This early return has to stay below the hooks. React needs the same hooks in the same order
  // whichever view is drawn.
  if (showsOptions) {
    const labels = { attendant: texts.branch_attn, billing: texts.branch_bill, shipping: texts.branch_ship };
    return (
      <ScreenModal open title={texts.option} icon="arrow-back" onClose={() => setShowsOptions(false)}>
        <ShowOptions labels={labels} shown={shown} onShow={show} />
      </ScreenModal>
    );
  }

  // The search text and the fields go through the same `fold`, so they are compared in one form.
  // Spaces around the text don't count.
  const sought = fold(String(withStraightQuotes(text)).trim());
  // One matching field is enough, and the match may be anywhere in it. With nothing sought, all
  // branches stay in the list.
  const found = branches.filter(({ branch_name, branch_code }) =>
    [branch_name, branch_code].some((field) => fold(field).includes(sought)),
  );
  const options = (
    <IconButton
      name="options"
      iconType="simple-line"
      aria-label={texts.option}
      size={20}
      width={TOUCH}
      color={shade.ink}
      onClick={() => setShowsOptions(true)}
    />
  );
  // The row for the customer as a whole shows only while nothing is sought and `app_force_branch`
  // is off. It calls `onChoose` without an argument. The codes serve as row keys, so they must
  // differ within `branches`.
  return (
    <ScreenModal open title={texts.branches} onClose={onClose} actions={options}>
      <View style={styles.search}>
        <SearchInput
          autoFocus={false}
          preset={text}
          placeholder={customerText('search_branch')}
          onChangeText={setText}
          onClearText={() => setText('')}
        />
      </View>
      {!sought && !isOn(flags.app_force_branch) && (
        <ListRow
          selected
          title={texts.save_no_branch}
          subtitle={name}
          end={<PlainText style={styles.chevron}>›</PlainText>}
          onPress={() => onChoose()}
        />
      )}
      <DataList
        rows={found}
        keyOf={({ branch_code }) => branch_code}
        renderRow={(branch) => <BranchRow branch={branch} shown={shown} onPress={() => onChoose(branch)} />}
        emptyPicture="search"
        emptyWhy={noMatch()}
      />
    </ScreenModal>
  );
};

const styles = StyleSheet.create({
  search: { paddingHorizontal: space.s, borderBottomWidth: 1, borderBottomColor: shade.line },
  row: { gap: 2, minHeight: 56, padding: space.m, borderBottomWidth: 1, borderBottomColor: shade.line },
  name: { ...type.body, fontWeight: '600', color: shade.ink },
  detail: { ...type.small, color: shade.quiet },
  chevron: { fontSize: 24, color: shade.accent },
});
