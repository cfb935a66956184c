import { signal } from '@angular/core';
import { failureText } from '@app/core/messages/failure-text';
import { DialogService } from '@app/core/ui/dialog.service';

/** What is said instead of the usual question, which explains that the basket can't move. */
export interface TransferQuestion {
  heading?: string;
  text: string;
  yes?: string;
  no?: string;
}

interface Answers {
  startOver: () => Promise<void>;
  stay: () => Promise<void>;
  /** Closing the question without an answer counts as "no". */
  close: () => Promise<void>;
}

/**
 * Asks the guest whether to leave the basket behind, and carries out the answer. If that fails, the start fails,
 * too, but the guest can answer again.
 */
export function askToStartOver(
  dialogs: DialogService,
  question: TransferQuestion | null,
  answers: Answers,
): Promise<void> {
  const isLoading = signal(false);
  const errorMessage = signal('');
  return new Promise((resolve, reject) => {
    let isAnswered = false;
    const carryOut = async (answer: () => Promise<void>) => {
      isAnswered = true;
      isLoading.set(true);
      errorMessage.set('');
      try {
        await answer();
        resolve();
      } catch (failure) {
        isAnswered = false;
        errorMessage.set(failureText(failure));
        reject(failure);
      }
      isLoading.set(false);
    };
    dialogs
      .open(
        import('./transfer-order-modal.component').then((file) => file.TransferOrderModalComponent),
        {
          inputs: { ...question, isLoading, errorMessage },
          on: {
            confirmChangeEmit: () => carryOut(answers.startOver),
            keepOldLocationEmit: () => carryOut(answers.stay),
          },
        },
      )
      .then(({ result }) => result)
      .then(() => {
        if (!isAnswered) carryOut(answers.close);
      })
      .catch(reject);
  });
}
