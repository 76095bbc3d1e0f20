import { SliderEntry, type SliderEntryProps } from '@/widgets/carousel/SliderEntry';

/** A carousel slide whose picture fills it. */
export const BannerSlide = (slide: SliderEntryProps) => <SliderEntry {...slide} parallax />;
