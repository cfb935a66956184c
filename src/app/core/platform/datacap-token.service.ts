import { Injectable, inject } from '@angular/core';
import { patience } from '@app/core/network/timely-fetch';
import { environment } from '@environments/environment';
import { ScriptLoaderService } from './script-loader.service';

/** One of the two. */
export interface DatacapAnswer {
  Token?: string;
  Error?: string;
}

/** What Datacap's script puts into the page. */
interface DatacapScript {
  requestToken(webToken: string, formID: string, callback: (answer: DatacapAnswer) => void): void;
}

/** Datacap's script turns the card in a form of the page into a token. */
@Injectable({ providedIn: 'root' })
export class DatacapTokenService {
  private readonly scripts = inject(ScriptLoaderService);
  private address = environment.datacapScript;

  /** `isTrial`: for brands that try Datacap out. */
  load(isTrial: boolean): Promise<void> {
    this.address = isTrial ? environment.datacapTestScript : environment.datacapScript;
    return this.scripts.load(this.address);
  }

  /** Reads the form's inputs that are marked with `data-token`. Answers an `Error` whatever goes wrong, and never fails. */
  async requestToken(webToken: string, formID: string): Promise<DatacapAnswer> {
    try {
      await this.scripts.load(this.address);
      const { DatacapWebToken } = window as { DatacapWebToken?: DatacapScript };
      return await new Promise((resolve) => {
        setTimeout(() => resolve({ Error: 'No answer' }), patience);
        DatacapWebToken!.requestToken(webToken, formID, resolve);
      });
    } catch (error) {
      return { Error: String(error) };
    }
  }
}
