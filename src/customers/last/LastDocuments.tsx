/*
 * Lists a customer's latest documents, each as a heading that can be opened or closed above its
 * lines. The documents are read from the local database and flattened into one sequence of
 * headings and lines, which a single list renders. Which documents are closed is kept here by id,
 * so a toggle rebuilds that sequence without another query. The date stands either on the headings
 * or on the lines, never on both.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { shownDate } from '@/foundation/helper/dateTexts';
import { withoutSign } from '@/foundation/helper/moneyTexts';
import { inCapitals } from '@/foundation/helper/text';
import { SaleLine } from '@/products/info/SaleLine';
import type { Row } from '@/storage/schema/tables';
import { useStored } from '@/storage/useStored';
import { DataList } from '@/widgets/DataList';
import { IconButton } from '@/widgets/IconButton';
import { PlainText } from '@/widgets/PlainText';
import { shade, space, TOUCH, type } from '@/widgets/theme';
import { customerText } from '../customerTexts';
import { discountsText, holdsSingleGoods, type LastDocument, lastDocuments } from './lastDocuments';

interface HeadingProps {
  document: LastDocument;
  hasDate: boolean;
  isOpen: boolean;
  onToggle: () => void;
  onChoose?: (document: LastDocument) => void;
}

/**
 * The copy button exists only if `onChoose` is given, and it hands over the whole document,
 * whether open or closed. The arrow is labelled with the document's id, so that a screen reader
 * can tell the headings apart.
 */
const Heading = ({ document, hasDate, isOpen, onToggle, onChoose }: HeadingProps) => (
  <View style={styles.heading}>
    <View style={styles.title}>
      <PlainText numberOfLines={1} style={styles.id}>
        {document.id}
      </PlainText>
      {hasDate && <PlainText style={styles.quiet}>{shownDate(document.date, true)}</PlainText>}
    </View>
    {onChoose && (
      <IconButton
        name="add-to-list"
        iconType="entypo"
        aria-label={customerText('copy_lines')}
        size={24}
        width={TOUCH}
        color={shade.accent}
        onClick={() => onChoose(document)}
      />
    )}
    <IconButton
      name={isOpen ? 'expand-less' : 'expand-more'}
      aria-label={document.id}
      aria-expanded={isOpen}
      size={24}
      width={TOUCH}
      color={shade.quiet}
      onClick={onToggle}
    />
  </View>
);

/**
 * A quantity of 0 or none is shown as 1, and a blank unit as UNIT, so a line with neither reads '1
 * UNIT'. Trimming the price removes the space that is left over when there are no discounts.
 */
const Line = ({ line, hasDate }: { line: Row<'cust_doc_template'>; hasDate: boolean }) => (
  <View style={styles.line}>
    <View style={styles.ends}>
      <PlainText style={styles.code}>{line.product_code}</PlainText>
      {hasDate && <PlainText style={styles.quiet}>{shownDate(line.date, true)}</PlainText>}
    </View>
    <PlainText style={styles.name}>{line.product_name}</PlainText>
    <SaleLine
      price={`${withoutSign(line.unit_price)} ${discountsText(line)}`.trim()}
      quantity={`${line.quantity || 1} ${inCapitals(line.unit_uom) || 'UNIT'}`}
      total={withoutSign(line.sub_total)}
    />
  </View>
);

interface LastDocumentsProps {
  custCode: string;
  /** Called with the document to copy. Without it, documents can't be copied. */
  onChoose?: (document: LastDocument) => void;
}

/** A customer's latest purchases by document. */
export const LastDocuments = ({ custCode, onChoose }: LastDocumentsProps) => {
  // The customer's code is a dependency, so a new one runs the query again.
  const documents = useStored((db) => lastDocuments(db, custCode), [custCode]);
  // Holds the closed documents rather than the open ones, so each document starts open, including
  // one that arrives later.
  const [closed, setClosed] = useState<readonly string[]>([]);
  // Builds a new array instead of changing the old one, because React skips the update if it gets
  // the same object.
  const toggle = (id: string) =>
    setClosed(closed.includes(id) ? closed.filter((other) => other !== id) : [...closed, id]);

  // Decides for the whole list where the dates go: true puts them on the lines, false on the
  // headings. No documents are passed as an empty list until the query has answered.
  const areSingle = holdsSingleGoods(documents ?? []);
  // Each document gives a heading row without a line, followed by its lines unless it is closed.
  // An open document with two lines and a closed one with three make 3 + 1 = 4 rows. The result
  // stays undefined until the documents have been read, which differs from an empty list.
  const rows = documents?.flatMap((document) => [
    { document, line: undefined },
    ...(closed.includes(document.id) ? [] : document.lines.map((line) => ({ document, line }))),
  ]);
  // Headings are keyed by document id and lines by item id. Both share one list, so the two kinds
  // of id must not coincide.
  return (
    <DataList
      emptyWhy={customerText('nothing_bought')}
      rows={rows}
      keyOf={({ document, line }) => (line ? String(line.doc_item_id) : document.id)}
      renderRow={({ document, line }) =>
        line ? (
          <Line line={line} hasDate={areSingle} />
        ) : (
          <Heading
            document={document}
            hasDate={!areSingle}
            isOpen={!closed.includes(document.id)}
            onToggle={() => toggle(document.id)}
            onChoose={onChoose}
          />
        )
      }
    />
  );
};

const styles = StyleSheet.create({
  heading: {
    minHeight: 50,
    flexDirection: 'row',
    alignItems: 'center',
    paddingLeft: space.m,
    backgroundColor: shade.ground,
  },
  title: { flex: 1, flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: space.s },
  id: { fontSize: 15, lineHeight: 20, fontWeight: '600', color: shade.ink },
  quiet: { ...type.small, color: shade.quiet },
  line: {
    gap: 2,
    paddingHorizontal: space.m,
    paddingVertical: space.s,
    borderBottomWidth: 1,
    borderBottomColor: shade.line,
  },
  ends: { flexDirection: 'row', justifyContent: 'space-between' },
  code: { ...type.small, fontWeight: '700', color: shade.quiet },
  name: { fontSize: 15, lineHeight: 20, color: shade.ink },
});
