import { TestBed } from '@angular/core/testing';
import { MobileService } from '@app/core/mode/mobile.service';
import { remembered } from '@app/core/storage/remembered';
import { DialogService } from '@app/core/ui/dialog.service';
import { UtilityService } from '@app/core/utility/utility.service';
import { solmasa } from '@sample-backend/brands/solmasa/solmasa';
import { answerNext } from '@testing/answer-next';
import { dialogText, press } from '@testing/dialogs';
import { startApp } from '@testing/start-app';
import { greetWithPromotion } from './home-promotion';

it.each([
  ['a phone follows its link from anywhere, the icon too', true, 'Close', 1],
  ['a computer follows it from the button', false, 'Join now', 1],
  ['a computer closes it with the icon', false, 'Close', 0],
])('greets a device once; %s', async (_, isMobile, button, follows) => {
  const data = { ...solmasa.collections.promotional_content, popup_active: true };
  await answerNext({ call: 'promotional_content', status: 200, body: { data } });
  const app = await startApp({ brand: 'solmasa' });
  app.inject(MobileService).isMobile = isMobile;
  const follow = vi.spyOn(app.inject(UtilityService), 'handleDynamicLink').mockReturnValue();

  let finishUpdate!: () => void;
  app.inject(DialogService).ready = new Promise((resolve) => (finishUpdate = resolve));

  // If an update restarts the phone app, the guest hasn't seen it yet.
  TestBed.runInInjectionContext(greetWithPromotion);
  await new Promise((resolve) => setTimeout(resolve, 50));
  expect([dialogText(), remembered.hasEverSeenPopup.get()]).toEqual(['', null]);
  finishUpdate();
  await vi.waitFor(() => expect(dialogText()).toContain(data.popup_heading_text));
  await press(button);
  await vi.waitFor(() => expect(dialogText()).toBe(''));
  expect(follow.mock.calls).toEqual(Array(follows).fill([data.popup_button_link]));

  TestBed.runInInjectionContext(greetWithPromotion);
  await new Promise((resolve) => setTimeout(resolve, 50));
  expect(dialogText()).toBe('');
});

it('has a name and a word on the button where the pop-up is only a picture', async () => {
  await startApp({ brand: 'brinworth-plain' });
  TestBed.runInInjectionContext(greetWithPromotion);
  await vi.waitFor(() => expect(dialogText()).toMatch(/Promotion.*Got It/s));
});
