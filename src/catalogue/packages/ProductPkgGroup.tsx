/*
 * Shows the screen that builds or edits one package or group line. ProductPkgGroup opens the
 * document and reads the parameters, and Builder connects the list, the summary and the member
 * rows. The list passes back a code, usePackage turns it into an offer, and the rows report their
 * edits to usePackage, which supplies the total. Builder's own state is only whether the list is
 * open.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { openCurrentDocument } from '@/documents/openDocument';
import type { CartListObj } from '@/documents/records';
import type { WorkingDocument } from '@/documents/workingDocument';
import { TITLE_PACKAGE } from '@/foundation/constants/values';
import { withoutSign } from '@/foundation/helper/moneyTexts';
import { tell } from '@/foundation/messages';
import { rulesFor } from '@/foundation/state/documentRules';
import { flags, isOn } from '@/foundation/state/flags';
import { useHeader } from '@/navigation/useHeader';
import { useScreen } from '@/navigation/useScreen';
import { AboveKeyboard } from '@/widgets/AboveKeyboard';
import { Button } from '@/widgets/Button';
import { DataList } from '@/widgets/DataList';
import { EmptyState } from '@/widgets/EmptyState';
import { Icon } from '@/widgets/Icon';
import { Marquee } from '@/widgets/Marquee';
import { PlainText } from '@/widgets/PlainText';
import { TextField } from '@/widgets/TextField';
import { Touch } from '@/widgets/Touch';
import { shade, space, TOUCH, type } from '@/widgets/theme';
import { useTexts } from '@/widgets/useTexts';
import { DeleteLineButton } from '../DeleteLineButton';
import { ProductPkgGroupList } from './ProductPkgGroupList';
import { ProductPkgGroupRow } from './ProductPkgGroupRow';
import { packageText } from './packageTexts';
import { usePackage } from './usePackage';

/**
 * Declaration merging adds this screen to the shared ScreenParams, which lets useScreen check the
 * parameter names and types used below.
 */
declare module '@/navigation/params' {
  interface ScreenParams {
    ProductPkgGroup: {
      /** `TITLE_PACKAGE` or `TITLE_GROUP`. */
      title: string;
      from: string;
      /** The existing line to edit; empty for a new one. */
      info: CartListObj | '';
      /** The saved document that contains the line. */
      order_id?: string;
    };
  }
}

/**
 * Without a line the bar opens the list and the button adds; with one the bar is locked and the
 * button edits.
 */
interface BuilderProps {
  document: WorkingDocument;
  whatToLoad: string;
  line: CartListObj | undefined;
}

const Builder = ({ document, whatToLoad, line }: BuilderProps) => {
  const texts = useTexts();
  // Depends on the type of document and locks the price field in all member rows.
  const isPriceFixed = rulesFor(document.type).restrictions('add_product').includes('pkg_price');
  const isPackage = whatToLoad === TITLE_PACKAGE;
  const entry = usePackage(document, line);
  const { offer, packages } = entry;
  // A new line has no offer to show yet, so the list opens at once. An existing line starts with
  // its members instead.
  const [isChoosing, setIsChoosing] = useState(!line);
  // While packages are counted, saving needs a count of at least 1. An empty field gives 0 and
  // unreadable text gives NaN; the negated comparison on the button disables it for both, whereas
  // a test for less than 1 would let NaN through.
  const countsPackages = isPackage && isOn(flags.app_item_package_qty);
  useHeader({
    title: isPackage ? texts.item_package : texts.item_grp,
    right: line && <DeleteLineButton onPress={entry.remove} />,
  });

  const choose = async (code: string) => {
    if (entry.choose(code, isPackage)) return;
    // The list calls onClose right after onSelectItem, so it closes while this message is awaited.
    // Reopening without the wait would be undone by that onClose.
    await tell(texts.no_group_item, 'warning');
    setIsChoosing(true);
  };

  // Member keys join code and place because a product can occur twice: A1 in places 0 and 2 gives
  // "A1 0" and "A1 2".
  return (
    <AboveKeyboard>
      <Touch disabled={line !== undefined} onPress={() => setIsChoosing(true)} style={styles.bar}>
        <Marquee
          text={offer?.head.name ?? packageText(isPackage ? 'choose_package' : 'choose_group')}
          style={styles.barText}
        />
        {!line && <Icon name="search" size={24} color="white" />}
      </Touch>
      {offer && (
        <>
          <View style={styles.summary}>
            {countsPackages && (
              <View style={styles.packages}>
                <TextField
                  label={texts.pkg_qty}
                  inputMode="numeric"
                  maxLength={6}
                  selectTextOnFocus
                  value={packages}
                  onChangeText={entry.typePackages}
                />
              </View>
            )}
            <PlainText role="status" numberOfLines={1} adjustsFontSizeToFit style={styles.total}>
              {withoutSign(entry.total)}
            </PlainText>
            <Button
              text={line ? texts.edit_caps : texts.add_caps}
              disabled={countsPackages && !(Number(packages) >= 1)}
              onPress={entry.save}
            />
          </View>
          <DataList
            rows={offer.members}
            keyOf={({ code }, place) => `${code} ${place}`}
            renderRow={(member, index) => (
              <ProductPkgGroupRow
                data={member}
                index={index}
                isPriceFixed={isPriceFixed}
                onDetailsChange={entry.changeMember}
                onDelete={entry.removeMember}
              />
            )}
            contentContainerStyle={styles.members}
          />
        </>
      )}
      <ProductPkgGroupList
        willModalOpen={isChoosing}
        whatToLoad={whatToLoad}
        onClose={() => setIsChoosing(false)}
        onSelectItem={({ code }) => choose(code)}
      />
    </AboveKeyboard>
  );
};

/** Adds a package or group to a document as one line, or edits such a line. */
export const ProductPkgGroup = () => {
  const texts = useTexts();
  const { getParam } = useScreen<'ProductPkgGroup'>();
  // The initialiser runs once per mount, so later renders keep working on the same document
  // object.
  const [document] = useState(() => openCurrentDocument(getParam('order_id')));
  if (!document) return <EmptyState text={texts.no_record} />;
  // A new line arrives as an empty string, which becomes undefined here because Builder tests for
  // undefined.
  return (
    <Builder
      document={document}
      whatToLoad={getParam('title', TITLE_PACKAGE)}
      line={getParam('info') || undefined}
    />
  );
};

const styles = StyleSheet.create({
  bar: {
    minHeight: TOUCH,
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.s,
    paddingHorizontal: space.m,
    backgroundColor: shade.accent,
  },
  barText: { ...type.title, color: 'white' },
  summary: {
    flexDirection: 'row',
    alignItems: 'flex-end',
    gap: space.s,
    padding: space.s,
    paddingHorizontal: space.m,
    backgroundColor: shade.paper,
    borderBottomWidth: 1,
    borderBottomColor: shade.line,
  },
  packages: { width: 96 },
  total: { ...type.heading, flex: 1, lineHeight: TOUCH, textAlign: 'right', color: shade.ink },
  members: { paddingBottom: space.l },
});
