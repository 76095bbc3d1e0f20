/*
 * Lets the user choose a template and then search its products, while the parent decides how these
 * are drawn. The parent also holds the chosen template, so this component switches between list
 * and products by that prop alone. Templates come from `useStockTemplates`, with a state that
 * tells whether they are still being asked for. The products are read from the store, filtered by
 * the search text and handed to the `children` function.
 */
import { type ReactNode, useDeferredValue, useMemo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useStored } from '@/storage/useStored';
import { DataList } from '@/widgets/DataList';
import { errorTexts } from '@/widgets/errorTexts';
import { Icon } from '@/widgets/Icon';
import { ListRow } from '@/widgets/ListRow';
import { PlainText } from '@/widgets/PlainText';
import { SearchInput } from '@/widgets/SearchInput';
import { shade, space, type } from '@/widgets/theme';
import { useTexts } from '@/widgets/useTexts';
import { countText } from './countTexts';
import type { Countable } from './DetailsItemRowStockTake';
import { foundLines, readTemplateLines } from './templateLines';
import { type StockTemplate, useStockTemplates } from './useStockTemplates';

interface ItemsProps {
  /**
   * Gets `undefined` as long as there are no lines to filter, which differs from an empty list,
   * where nothing matches the search.
   */
  template: StockTemplate;
  children: (lines: readonly Countable[] | undefined) => ReactNode;
}

const Items = ({ template, children }: ItemsProps) => {
  const lines = useStored((db) => readTemplateLines(db, template), [template]);
  const [text, setText] = useState('');
  // Lags behind the typed text, so that filtering a long template doesn't hold up the typing.
  const sought = useDeferredValue(text);
  // While only `text` has changed, the previous result is reused. The filter runs once `sought`
  // catches up.
  const found = useMemo(() => lines && foundLines(lines, sought), [lines, sought]);
  return (
    <>
      <View style={styles.search}>
        <SearchInput
          autoFocus={false}
          placeholder={useTexts().search_prod}
          onChangeText={setText}
          onClearText={() => setText('')}
        />
      </View>
      {children(found)}
    </>
  );
};

interface StockTemplateBrowserProps {
  /** The customer whose templates are shown. Without it, the salesperson's own. */
  custCode?: string;
  /** Controlled by the parent, which shows its name in the title and handles going back. */
  chosen: StockTemplate | undefined;
  onChoose: (template: StockTemplate) => void;
  /** Renders the template's products that match the search. */
  children: (lines: readonly Countable[] | undefined) => ReactNode;
}

/** The office's product templates: first the list, then the products of the chosen one. */
export const StockTemplateBrowser = ({
  custCode = '',
  chosen,
  onChoose,
  children,
}: StockTemplateBrowserProps) => {
  const texts = useTexts();
  // Called before the early return below, as hooks must run in the same order on every render. An
  // empty code asks by salesperson.
  const { templates, state, askAgain } = useStockTemplates({ bySalesperson: custCode === '', custCode });
  if (chosen) {
    // The template may have been updated since it was chosen.
    const template = templates.find(({ id }) => id === chosen.id) ?? chosen;
    // A template that is no longer in the list stays open as it was chosen. Going back unmounts
    // `Items`, so the next template starts with an empty search.
    return (
      <View style={styles.page}>
        <Items template={template}>{children}</Items>
      </View>
    );
  }
  // Templates already at hand stay visible while asking, or after a failure. Only with none of
  // them does the list get `undefined` rows while asking, or the error once it has failed.
  return (
    <View style={styles.page}>
      {state === 'asking' && (
        <PlainText role="status" style={styles.state}>
          {texts.stk_load}
        </PlainText>
      )}
      <DataList
        rows={state === 'asking' && templates.length === 0 ? undefined : templates}
        error={state === 'failed' && templates.length === 0 ? errorTexts().noAnswer : undefined}
        onRetry={askAgain}
        keyOf={({ id }) => id}
        renderRow={(template) => (
          <ListRow
            title={template.tmplt_name ?? ''}
            subtitle={countText('lines', { size: template.details.length })}
            end={<Icon name="chevron-right" size={24} color={shade.quiet} />}
            onPress={() => onChoose(template)}
          />
        )}
        emptyText={texts.stk_load_nodata}
        emptyWhy={countText('by_office')}
      />
    </View>
  );
};

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: shade.paper },
  search: { paddingHorizontal: space.s, borderBottomWidth: 1, borderBottomColor: shade.line },
  state: { ...type.small, padding: space.s, textAlign: 'center', color: shade.quiet },
});
