import { environment } from '@environments/environment';

/** An outside service's button for larger type, stronger contrast and the like. */
export function loadAccessibilityWidget(): void {
  document.getElementById('AccessibeScript')?.remove();
  const script = document.createElement('script');
  script.id = 'AccessibeScript';
  script.src = '/assets/scripts/accessibe-loader.js';
  script.dataset['host'] = environment.accessibilityWidgetHost;
  document.body.append(script);
}
