/*
 * Pages through the selected documents and has the customer sign them one at a time. The scroll
 * position `place` drives the footer: the current page, its confirm button, the progress bar and
 * the chevrons all derive from it. Confirming opens `SignConfirmView`, whose signature goes
 * through `confirm` to `confirmDocument`; on success the document is taken out of `pages`, and the
 * screen closes once none is left. The `docs` parameter stays as it was, so that `leave` can tell
 * by the count whether anything was confirmed.
 */
import { useRef, useState } from 'react';
import { FlatList, StyleSheet, View } from 'react-native';
import type { IconName } from '@/foundation/iconNames';
import { notify, offerToRetry } from '@/foundation/messages';
import { useScreen } from '@/navigation/useScreen';
import { watchWork } from '@/server/watchWork';
import { Button } from '@/widgets/Button';
import { IconButton } from '@/widgets/IconButton';
import { PlainText } from '@/widgets/PlainText';
import { shade, space, TOUCH, type } from '@/widgets/theme';
import { useInsets } from '@/widgets/useInsets';
import { confirmDocument } from './confirmDocument';
import { type DetailedDocument, DocDetails } from './DocDetails';
import { PagerProgressBar } from './PagerProgressBar';
import { SignConfirmView } from './SignConfirmView';
import { statementText } from './statementTexts';

/**
 * Merges this screen's parameters into the shared `ScreenParams`, which is how
 * `useScreen<'UserStatementSign'>` knows their types.
 */
declare module '@/navigation/params' {
  interface ScreenParams {
    UserStatementSign: {
      /** The documents that the customer selected, with their lines. */
      docs: readonly DetailedDocument[];
      /** Called when the screen closes, if any document was confirmed. */
      onSignDocuments: () => void;
    };
  }
}

/** The customer confirms the selected documents of their statement, and signs each of them. */
export const UserStatementSign = () => {
  const { top, bottom } = useInsets();
  const { getParam, goBack } = useScreen<'UserStatementSign'>();
  // A copy that shrinks as documents are confirmed. The parameter is read on the first render
  // alone.
  const [pages, setPages] = useState(() => getParam('docs', []));
  /** The scroll position in pages: 1.5 is halfway between the second and the third. */
  const [place, setPlace] = useState(0);
  const [isSigning, setSigning] = useState(false);
  const [isConfirming, setConfirming] = useState(false);
  // Measured by `onLayout`. The list isn't rendered until the width is above 0, because `onScroll`
  // divides by it and `getItemLayout` multiplies by it.
  const [size, setSize] = useState({ width: 0, height: 0 });
  const pager = useRef<FlatList<DetailedDocument>>(null);
  // The page that fills more than half of the view: at 1.4 this is 1, at 1.6 it is 2. The progress
  // bar uses the floor instead, so 1.6 becomes position 1 and offset 0.6.
  const currentPage = Math.round(place);
  const position = Math.floor(place);
  // Undefined when no pages are left, which hides both the confirm button and the signature view.
  const current = pages[currentPage];

  /** Customers don't always wait for the reply. */
  const hasLeft = useRef(false);
  // `confirm` has to pass the new count itself. `setPages` doesn't change `pages` in the function
  // that is already running, so after confirming one of two documents the default would still be
  // 2, equal to the original count, and `onSignDocuments` would not be called.
  const leave = (left = pages.length) => {
    hasLeft.current = true;
    if (left !== getParam('docs', []).length) getParam('onSignDocuments')?.();
    goBack();
  };

  // Just scrolls; `place` follows from the scroll events. A step beyond either end finds no page
  // and does nothing.
  const move = (step: number) => {
    const page = currentPage + step;
    if (pages[page]) pager.current?.scrollToIndex({ index: page });
  };

  const confirm = async (document: DetailedDocument, signature: string): Promise<void> => {
    if (isConfirming) return;
    setConfirming(true);
    // Taken before the request and asked after it. If the answer is no, the outcome is dropped
    // without a message and the document stays in `pages`; the spinner has been stopped by then in
    // either case.
    const isStillAtWork = watchWork();
    const failure = await confirmDocument(document, signature);
    setConfirming(false);
    if (!isStillAtWork()) return;
    // The retry reuses the signature, so the customer needn't sign again. It calls the `confirm`
    // of this render, in which `isConfirming` is still false, so the guard above lets it through.
    if (failure) return offerToRetry(statementText(failure), () => confirm(document, signature));
    // Compares by identity, which works because `document` is the very object from `pages`.
    // Confirming index 2 of three leaves two pages and moves to index 1; confirming the only one
    // gives -1, which is raised to 0.
    const left = pages.filter((page) => page !== document);
    setPages(left);
    // The next document takes its place, unless it was the last one.
    setPlace(Math.max(0, Math.min(currentPage, left.length - 1)));
    setSigning(false);
    notify(statementText('confirmed', { code: document.code ?? '' }));
    if (left.length === 0 || hasLeft.current) leave(left.length);
  };

  const chevron = (name: IconName, step: number) => {
    // No page exists in that direction, so the chevron is greyed out and disabled.
    const isEnd = !pages[currentPage + step];
    return (
      <IconButton
        name={name}
        size={28}
        width={TOUCH}
        disabled={isEnd}
        color={isEnd ? shade.line : shade.accent}
        onClick={() => move(step)}
      />
    );
  };
  return (
    <View style={[styles.screen, { paddingTop: top, paddingBottom: bottom }]}>
      <View style={styles.bar}>
        <IconButton name="arrow-back" size={24} width={TOUCH} color={shade.ink} onClick={() => leave()} />
        <View>
          <PlainText role="heading" style={styles.title}>
            {statementText('reconciliation')}
          </PlainText>
          <View style={styles.rule} />
        </View>
      </View>
      <View
        style={styles.pager}
        onLayout={({ nativeEvent: { layout } }) => setSize({ width: layout.width, height: layout.height })}
      >
        {size.width > 0 && (
          <FlatList
            ref={pager}
            horizontal
            pagingEnabled
            data={pages}
            keyExtractor={({ type: kind, code }) => `${kind} ${code}`}
            getItemLayout={(_, index) => ({ length: size.width, offset: size.width * index, index })}
            showsHorizontalScrollIndicator={false}
            scrollEventThrottle={16}
            onScroll={({ nativeEvent }) => setPlace(nativeEvent.contentOffset.x / size.width)}
            renderItem={({ item }) => (
              <View style={size}>
                <DocDetails documents={item} />
              </View>
            )}
            ListEmptyComponent={<PlainText style={styles.none}>{statementText('none_left')}</PlainText>}
          />
        )}
      </View>
      <View style={styles.foot}>
        <View style={styles.confirm}>
          {current && Number(current.checked) === 0 && (
            <Button text={statementText('confirm')} onPress={() => setSigning(true)} />
          )}
        </View>
        <View style={styles.place}>
          <PagerProgressBar
            numberOfPages={pages.length}
            size={140}
            progress={{ position, offset: place - position }}
          />
          <PlainText>{`${Math.min(currentPage + 1, pages.length)}/${pages.length}`}</PlainText>
        </View>
        {chevron('chevron-left', -1)}
        {chevron('chevron-right', 1)}
      </View>
      {isSigning && current && (
        <SignConfirmView
          documents={current}
          isConfirming={isConfirming}
          onClose={() => setSigning(false)}
          onConfirm={(signature) => confirm(current, signature)}
        />
      )}
    </View>
  );
};

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: shade.paper },
  bar: { flexDirection: 'row', alignItems: 'center', minHeight: 64 },
  title: { ...type.heading, color: shade.ink },
  rule: { width: 40, height: 3, backgroundColor: shade.accent },
  pager: { flex: 1 },
  none: { ...type.body, padding: space.xl, color: shade.quiet },
  foot: { flexDirection: 'row', alignItems: 'center', padding: space.s },
  confirm: { flex: 1, alignItems: 'flex-start' },
  place: { alignItems: 'center', gap: space.xs },
});
