import { parseArgs } from 'node:util';
import settings from '../src/environments/local.settings.json';
import { control } from './control';
import { facade } from './facade';
import { listen, serve } from './http';
import { newLocalServer } from './local-server';
import { services } from './services';
import { staticApp } from './static-app';
import { buildWorld } from './world/build-world';

const { values: options } = parseArgs({
  options: {
    // Journeys run several servers side by side and lead each browser to its own.
    port: { type: 'string', default: new URL(settings.marvoApiHost).port },
    app: { type: 'string' },
    'app-port': { type: 'string', default: '8781' },
  },
});

const start = async () => {
  const origin = settings.marvoApiHost;
  const server = newLocalServer(buildWorld(), origin, settings);
  await listen(serve(control(server), facade(server, services)), Number(options.port));
  console.info(`Local server: ${origin} (switches: ${origin}/__control/)`);
  if (options.app) {
    await listen(serve(staticApp(options.app)), Number(options['app-port']));
    console.info(`App: http://localhost:${options['app-port']}/`);
  }
  // Whoever started this process waits for the word, and takes the server along when it ends.
  process.send?.('ready');
  process.once('disconnect', () => process.exit());
};

start().catch((error: Error) => {
  console.error(error.message);
  process.exit(1);
});
