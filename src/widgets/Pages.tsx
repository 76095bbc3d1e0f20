import { Children, type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';

interface PagesProps {
  /** Index of the visible child. */
  page: number;
  children: ReactNode;
}

/** Shows one of several pages. A page is mounted when it is first shown, and keeps its state afterwards. */
export const Pages = ({ page, children }: PagesProps) => {
  const [built, setBuilt] = useState<readonly number[]>([page]);
  if (!built.includes(page)) setBuilt([...built, page]);
  return (
    <View style={styles.shown}>
      {Children.map(
        children,
        (child, index) =>
          built.includes(index) && <View style={index === page ? styles.shown : styles.hidden}>{child}</View>,
      )}
    </View>
  );
};

const styles = StyleSheet.create({ shown: { flex: 1 }, hidden: { display: 'none' } });
