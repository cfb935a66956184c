import { initialize } from '@ionic/core/components';

// Ionic's parts look different on iOS and Android. This has to run before the first of them is drawn.
initialize({ animated: !window.matchMedia?.('(prefers-reduced-motion: reduce)').matches });
