/*
 * Draws a banner from the picture held in shared runtime state, and falls back to the bundled icon
 * when there is none or when it fails to load.
 */
import { useEffect, useState } from 'react';
import { Image, StyleSheet } from 'react-native';
import { runtime } from '@/foundation/state/flags';
import { pictureSource } from '@/widgets/pictures/pictureSource';
import { shade } from '@/widgets/theme';
import { useIsLow } from '@/widgets/useIsLow';

const OWN: number = require('../../../assets/app/icon.png');

interface CompanyLogoProps {
  isShown: boolean;
}

/**
 * The company's logo; the app's own until that is downloaded. Hidden in landscape to leave room for the menu.
 */
export const CompanyLogo = ({ isShown }: CompanyLogoProps) => {
  const isLow = useIsLow();
  const [isMissing, setIsMissing] = useState(false);
  // A failed load is remembered until the next opening, so the picture is tried again then and not
  // on every render in between.
  useEffect(() => {
    if (isShown) setIsMissing(false);
  }, [isShown]);
  // Has to stay below the hooks, because React needs the same hooks to run in both orientations.
  if (isLow) return null;
  return (
    <Image
      source={runtime.logo && !isMissing ? pictureSource(runtime.logo) : OWN}
      resizeMode="contain"
      onError={() => setIsMissing(true)}
      style={styles.logo}
    />
  );
};

const styles = StyleSheet.create({
  logo: { width: '100%', height: 80, borderBottomWidth: 1, borderBottomColor: shade.line },
});
