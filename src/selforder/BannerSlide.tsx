import { SliderEntry, type SliderEntryProps } from '@/widgets/carousel/SliderEntry';

/** A slide of a carousel that its picture fills. */
export const BannerSlide = (slide: SliderEntryProps) => <SliderEntry {...slide} parallax />;
