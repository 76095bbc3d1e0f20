import { Catalogue } from './Catalogue';
import { catalogueTexts } from './catalogueTexts';

/** The whole catalogue. */
export const UserProduct = () => <Catalogue title={catalogueTexts().products} pause={500} />;
