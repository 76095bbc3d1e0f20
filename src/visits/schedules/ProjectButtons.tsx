/*
 * Lists a job's projects as buttons and shows the details of the one that was tapped. A project
 * without a code can't be looked up, so its button is disabled and shows only the name.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { PlainText } from '@/widgets/PlainText';
import { Touch } from '@/widgets/Touch';
import { corner, shade, space, TOUCH, type } from '@/widgets/theme';
import { ProjectInfo } from './ProjectInfo';
import type { JobProject } from './projects';

/** The projects of a job. A tap opens the project's details. */
export const ProjectButtons = ({ projects }: { projects: readonly JobProject[] }) => {
  // Holds the code of the project on display, or undefined when none is. The details are mounted
  // only while a code is set, so closing them and tapping again starts a new lookup, even for the
  // same project.
  const [opened, setOpened] = useState<string>();
  return (
    <View style={styles.list}>
      {projects.map(({ code, name }) => (
        <Touch key={`${code} ${name}`} disabled={!code} onPress={() => setOpened(code)} style={styles.button}>
          <PlainText style={styles.name}>{name}</PlainText>
          {code !== '' && <PlainText style={styles.code}>{code}</PlainText>}
        </Touch>
      ))}
      {opened !== undefined && <ProjectInfo projectCode={opened} onDismiss={() => setOpened(undefined)} />}
    </View>
  );
};

const styles = StyleSheet.create({
  list: { gap: space.s },
  button: {
    minHeight: TOUCH,
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.s,
    paddingHorizontal: space.m,
    paddingVertical: space.s,
    borderRadius: corner.m,
    backgroundColor: shade.ground,
  },
  name: { ...type.body, flex: 1, color: shade.ink },
  code: {
    ...type.small,
    paddingHorizontal: space.s,
    borderRadius: corner.m,
    overflow: 'hidden',
    color: 'white',
    backgroundColor: shade.accent,
  },
});
