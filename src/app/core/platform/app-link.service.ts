import { Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { hasPlugin } from './has-plugin';

/** Links that open the phone app, or lead back into it. */
@Injectable({ providedIn: 'root' })
export class AppLinkService {
  readonly opened$ = new Observable<string>((subscriber) => {
    if (hasPlugin('App')) this.listen((url) => subscriber.next(url));
  });

  /** The link that started the app is kept until someone listens. */
  private async listen(listener: (url: string) => void): Promise<void> {
    const { App } = await import('@capacitor/app');
    await App.addListener('appUrlOpen', ({ url }) => listener(url));
  }
}
