import { initialize } from '@ionic/core/components';

// Ionic's parts look as on the device at hand; which that is they learn here, before the first of them is drawn.
initialize({ animated: !window.matchMedia?.('(prefers-reduced-motion: reduce)').matches });
