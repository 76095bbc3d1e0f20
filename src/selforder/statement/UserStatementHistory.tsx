/*
 * Lists the documents that the customer has already signed, and unfolds the signature under a
 * tapped row. The records arrive as a screen parameter from UserStatement, so nothing is requested
 * here. They are converted once, on the first render, and put under headings by type; after that
 * only the unfolded code changes.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { StatementHeader } from '@/collections/statements/StatementHeader';
import { StatementRow } from '@/collections/statements/StatementRow';
import type { Amount } from '@/foundation/helper/numbers';
import { jstring } from '@/foundation/JString';
import { runtime } from '@/foundation/state/flags';
import { useScreen } from '@/navigation/useScreen';
import type { getSignedDoc } from '@/server/pages/documents';
import { useColumnWidth } from '@/widgets/column';
import { DataList } from '@/widgets/DataList';
import { PlainText } from '@/widgets/PlainText';
import { LuImage } from '@/widgets/pictures/LuImage';
import { type as letters, shade, space } from '@/widgets/theme';
import { ShopBar } from '../ShopBar';
import { ownStatementTexts } from './ownStatementTexts';
import { type SignedDocument, signedDocument } from './signedDocument';
import { TypeHeading } from './TypeHeading';
import { underHeadings } from './underHeadings';

/**
 * Adds this screen's parameters to the shared navigation types. The type follows getSignedDoc, so
 * a change to its reply shows up here at compile time, and null is excluded because the caller
 * handles it before navigating.
 */
declare module '@/navigation/params' {
  interface ScreenParams {
    UserStatementHistory: {
      /** The back office's records of signed documents, by type. */
      res: NonNullable<Awaited<ReturnType<typeof getSignedDoc>>>;
    };
  }
}

/**
 * An empty or missing amount is written as zero in the user's currency.
 */
const inCurrency = (amount: Amount): string => jstring(amount || 0).inCurrency(runtime.currency);

/**
 * The picture is left out when the record has no signature, but the line with the time remains.
 */
const SignaturePanel = ({ document }: { document: SignedDocument }) => {
  // The panel has a padding of space.m on each side, so the picture may take the column's width
  // less twice that.
  const width = useColumnWidth();
  return (
    <View style={styles.panel}>
      {document.signature !== '' && (
        <LuImage source={{ uri: document.signature }} maxWidth={width - 2 * space.m} />
      )}
      <PlainText style={styles.signedAt}>{`${ownStatementTexts().signed_at} ${document.signedAt}`}</PlainText>
    </View>
  );
};

/** The documents that the customer has confirmed, with their signatures. */
export const UserStatementHistory = () => {
  const texts = ownStatementTexts();
  const { getParam, goBack } = useScreen<'UserStatementHistory'>();
  // The initialiser function runs only on the first render, so later renders reuse the same rows.
  // A type such as "credit" becomes "Credit" for its heading. A value that isn't an array counts
  // as no documents, and underHeadings then drops the heading too.
  const [rows] = useState(() =>
    underHeadings(
      Object.fromEntries(
        Object.entries(getParam('res', {})).map(([type, records]) => [
          jstring(type).fcUpperCase().str,
          Array.isArray(records) ? records.map(signedDocument) : [],
        ]),
      ),
    ),
  );
  // Held as a code and passed to the list as extraData, so that the rows are drawn again when it
  // changes.
  const [openCode, setOpenCode] = useState<string>();
  // Tapping the open document closes it, and tapping another moves the panel there. With "CN-1"
  // open, "CN-1" gives undefined and "CN-2" gives "CN-2".
  const press = ({ code }: { code: string }) => setOpenCode(code === openCode ? undefined : code);
  return (
    <View style={styles.screen}>
      <ShopBar title={texts.history} onBack={goBack} />
      <StatementHeader />
      <DataList
        rows={rows}
        keyOf={({ type, document }) => `${type} ${document?.code ?? ''}`}
        extraData={openCode}
        renderRow={(row) =>
          row.document ? (
            <View>
              <StatementRow counter={row.counter} item={row.document} write={inCurrency} click={press} />
              {row.document.code === openCode && <SignaturePanel document={row.document} />}
            </View>
          ) : (
            <TypeHeading type={row.type} />
          )
        }
        emptyText={texts.nothing_signed}
        emptyWhy={texts.signed_here}
      />
    </View>
  );
};

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: shade.paper },
  panel: { alignItems: 'center', gap: space.s, padding: space.m, backgroundColor: shade.ground },
  signedAt: { ...letters.small, color: shade.ink },
});
