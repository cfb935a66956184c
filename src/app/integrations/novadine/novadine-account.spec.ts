import { LogOut, SignIn } from '@app/actions/user.actions';
import { remembered } from '@app/core/storage/remembered';
import { environment } from '@environments/environment';
import { run } from '@testing/orders';
import { startApp } from '@testing/start-app';
import { firstValueFrom } from 'rxjs';
import { NovadineProviderService } from './novadine-provider.service';

it.each(['brinworth-novadine', 'brinworth-novadine-paytronix'])(
  'gives a new password to members of %s who follow the link in their e-mail',
  async (brand) => {
    const app = await startApp({ brand });
    const email = 'ana+forgetful@example.com';
    const novadine = app.inject(NovadineProviderService);
    await firstValueFrom(novadine.forgotPassword(email));

    const mails = await (await fetch(`${environment.domainAPI}/${brand}/mail`)).text();
    const [link] = mails.match(/\/user\/reset-password\?[^"]+/)!;
    jsdom.reconfigure({ url: new URL(link, location.href).href });
    remembered.resetPasswordCode.set(new URL(location.href).searchParams.get('resetcode') ?? '');
    await firstValueFrom(novadine.resetPassword('another-password'));

    await run(app, new SignIn(email, 'another-password'));
    expect(app.store.snapshot.user.user).toMatchObject({ email });
    await run(app, new LogOut());
    await expect(run(app, new SignIn(email, 'sample-password'))).rejects.toThrow();
  },
);
