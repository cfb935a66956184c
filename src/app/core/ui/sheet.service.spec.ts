import { Component } from '@angular/core';
import { startApp } from '@testing/start-app';
import { SheetService } from './sheet.service';

@Component({ template: '' })
class ContentComponent {}

it('opens a sheet once, however often it is asked for, and again after it was closed', async () => {
  const sheets = (await startApp()).inject(SheetService);
  const open = async () => {
    await sheets.open(ContentComponent, { name: 'Details', cssClass: 'details' });
    // A sheet that an earlier test file has left unfinished may appear only now.
    return document.querySelectorAll('ion-modal.details').length;
  };
  expect(await open()).toBe(1);
  expect(await open()).toBe(1);
  await sheets.close();
  expect(await open()).toBe(1);
  await sheets.close();
});
