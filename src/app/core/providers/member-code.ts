import { DirectusService } from '@app/core/cms/directus.service';
import { CodeDisplayMode } from '@app/records/code-display-mode';
import { Observable } from 'rxjs';

/** How a member's code is drawn for the till. */
export interface MemberCode {
  mode: CodeDisplayMode;
  /** The member can't switch between the QR code and the barcode. */
  isFixed?: boolean;
}

export type MemberCodeRule = (cms: DirectusService) => Observable<MemberCode>;
