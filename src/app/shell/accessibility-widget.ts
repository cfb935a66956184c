import { environment } from '@environments/environment';

/** Loads the button of an outside service, with which guests enlarge the text or raise the contrast. */
export function loadAccessibilityWidget(): void {
  document.getElementById('AccessibeScript')?.remove();
  const script = document.createElement('script');
  script.id = 'AccessibeScript';
  script.src = '/assets/scripts/accessibe-loader.js';
  script.dataset['host'] = environment.accessibilityWidgetHost;
  document.body.append(script);
}
