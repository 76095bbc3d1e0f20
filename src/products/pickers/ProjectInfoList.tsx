/*
 * Reads the open projects from the store and offers them in a searchable list, with the current
 * selection in a bar. A flag decides whether the list is narrowed to the customer. The text styles
 * at the end are shared with BatchInfoList and GoodsRow, so changing them alters those rows too.
 */
import { StyleSheet } from 'react-native';
import { projectsOf } from '@/documents/lines/projects';
import { isSameCode } from '@/foundation/helper/isSameCode';
import { isObjEmpty } from '@/foundation/helper/values';
import { flags, isOn } from '@/foundation/state/flags';
import { openProjects } from '@/storage/readers/lineDetails';
import type { CompanyStore, Row } from '@/storage/schema/tables';
import { useStored } from '@/storage/useStored';
import { PlainText } from '@/widgets/PlainText';
import { cutName } from '@/widgets/picker/cutName';
import { type Nothing, PickerList } from '@/widgets/picker/PickerList';
import { pickerText } from './pickerTexts';

type Project = Row<'project_info'>;

interface ProjectInfoListProps {
  /** The selected project. */
  preset?: Partial<Project>;
  /** Customer code. */
  existingCust?: string;
  /** Called with the selected project, or an empty object when the user clears the selection. */
  onEvent: (project: Project | Nothing) => void;
  onDismiss: () => void;
}

/**
 * Narrowing needs both the flag and a customer code. Without a customer all open projects are
 * offered, even with the flag on.
 */
const projectsFor = (db: CompanyStore, customer: string): Project[] => {
  const projects = openProjects(db);
  return isOn(flags.app_item_project_bycust) && customer !== '' ? projectsOf(projects, customer) : projects;
};

/** Selects a project for a line. */
export const ProjectInfoList = ({
  preset = {},
  existingCust = '',
  onEvent,
  onDismiss,
}: ProjectInfoListProps) => {
  // The customer is listed as a dependency because the query uses it.
  const projects = useStored((db) => projectsFor(db, existingCust), [existingCust]);
  // The preset itself serves when the list is still loading or doesn't contain the project, for
  // instance because it is no longer open. Then the bar can show only the description that the
  // preset carries.
  const chosen =
    projects?.find(({ project_code }) => isSameCode(project_code, preset.project_code)) ?? preset;
  return (
    <PickerList
      rows={projects}
      keyOf={({ project_code }) => project_code}
      textOf={searchText}
      emptyWhy={pickerText('no_projects')}
      chosen={
        isObjEmpty(preset) ? undefined : (
          <PlainText style={projectInfoStyles.chosen}>{cutName(chosen.project_desc ?? '')}</PlainText>
        )
      }
      onEvent={onEvent}
      onDismiss={onDismiss}
      renderRow={({ project_desc, project_code }) => (
        <>
          <PlainText style={projectInfoStyles.main}>{project_desc}</PlainText>
          <PlainText style={projectInfoStyles.sub}>{project_code}</PlainText>
        </>
      )}
    />
  );
};

const searchText = ({ project_code, project_desc }: Project): string => `${project_code}\n${project_desc}`;

/** Text styles shared by the line's pickers. */
export const projectInfoStyles = StyleSheet.create({
  main: { fontSize: 15, color: '#333' },
  sub: { fontSize: 13, color: '#666' },
  chosen: { fontSize: 15, color: 'white' },
});
