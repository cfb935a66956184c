import { Injectable, inject } from '@angular/core';
import { DirectusService } from '@app/core/cms/directus.service';
import { patience } from '@app/core/network/timely-fetch';
import { ScriptLoaderService } from '@app/core/platform/script-loader.service';
import { environment } from '@environments/environment';
import { firstValueFrom } from 'rxjs';

/** Either the token or the error is set. */
interface DatacapAnswer {
  Token?: string;
  Error?: string;
}

/** The functions that Datacap's script adds to the window. */
interface DatacapScript {
  requestToken(webToken: string, formID: string, callback: (answer: DatacapAnswer) => void): void;
}

/** Turns the card in a form of the page into a token, with Datacap's script. */
@Injectable({ providedIn: 'root' })
export class DatacapTokenService {
  private readonly directus = inject(DirectusService);
  private readonly scripts = inject(ScriptLoaderService);

  /** Loads the script. Answers the key that the brand needs to ask for tokens. */
  async load(): Promise<string> {
    const settings = await firstValueFrom(this.directus.getDatacapSettings());
    await this.scripts.load(
      settings?.sandbox_mode ? environment.datacapTestScript : environment.datacapScript,
    );
    return settings?.web_token ?? '';
  }

  /** Reads the form's inputs marked with `data-token`. Answers null if anything goes wrong. */
  async requestToken(formID: string): Promise<string | null> {
    try {
      const webToken = await this.load();
      const { DatacapWebToken } = window as { DatacapWebToken?: DatacapScript };
      const answer = await new Promise<DatacapAnswer>((resolve) => {
        setTimeout(() => resolve({ Error: 'No answer' }), patience);
        DatacapWebToken!.requestToken(webToken, formID, resolve);
      });
      return answer.Token ?? null;
    } catch {
      return null;
    }
  }
}
