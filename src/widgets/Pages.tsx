import { Children, type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';

interface PagesProps {
  /** The place of the child that shows. */
  page: number;
  children: ReactNode;
}

/** One of several pages. Each is built when it first shows, and keeps its state from then on. */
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
