import { StyleSheet } from 'react-native';
import { callNumber } from '@/platform/links';
import { PlainText } from '@/widgets/PlainText';
import { LocationPreview } from '@/widgets/place/LocationPreview';
import { TextField } from '@/widgets/TextField';
import { Touch } from '@/widgets/Touch';
import { shade, TOUCH, type } from '@/widgets/theme';
import { useTexts } from '@/widgets/useTexts';
import { SiteAddress } from '../schedules/SiteAddress';
import { Fact } from './Fact';
import type { Job } from './jobs';
import type { JobEditor } from './useJobEdit';

const { Compose, MakePreviewModel } = LocationPreview;

interface JobSiteProps {
  job: Job;
  editor: JobEditor;
}

/** The job's address and the contact person there. */
export const JobSite = ({ job, editor }: JobSiteProps) => {
  const texts = useTexts();
  const { edit, change, typeAddress } = editor;
  const phone = job.site_in_charge_contact;
  if (editor.isEditing) {
    return (
      <>
        <Fact label={texts.site_addr}>
          <SiteAddress {...edit} onChange={change} onType={typeAddress} onFinding={editor.setFinding} />
        </Fact>
        <Fact label={texts.site_pic}>
          <TextField
            aria-label={texts.site_pic}
            value={edit.sitePic}
            onChangeText={(sitePic) => change({ sitePic })}
          />
        </Fact>
        <Fact label={texts.site_pic_contact}>
          <TextField
            aria-label={texts.site_pic_contact}
            inputMode="tel"
            value={edit.siteContact}
            onChangeText={(siteContact) => change({ siteContact })}
          />
        </Fact>
      </>
    );
  }
  const { site_location, site_location_desc } = job;
  const hasPlace = Boolean(site_location) || !['', '{}', null].includes(site_location_desc);
  return (
    <>
      <Fact label={texts.site_addr}>
        {hasPlace && (
          <LocationPreview
            previewData={MakePreviewModel(Compose({ str: site_location, obj: site_location_desc }))}
          />
        )}
      </Fact>
      <Fact label={texts.site_pic} text={job.site_in_charge} />
      <Fact label={texts.site_pic_contact}>
        {phone ? (
          <Touch onPress={() => callNumber(phone)} style={styles.phone}>
            <PlainText style={styles.number}>{phone}</PlainText>
          </Touch>
        ) : undefined}
      </Fact>
    </>
  );
};

const styles = StyleSheet.create({
  phone: { minHeight: TOUCH, justifyContent: 'center', alignSelf: 'flex-start' },
  number: { ...type.body, color: shade.accent, textDecorationLine: 'underline' },
});
