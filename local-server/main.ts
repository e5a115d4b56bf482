import { parseArgs } from 'node:util';
import settings from '../src/environments/local.settings.json';
import { listen, serve } from './http';
import { startRemoteSide } from './remote-side';
import { staticApp } from './static-app';

const { values: options } = parseArgs({
  options: {
    // Journeys run several servers side by side and lead each browser to its own.
    port: { type: 'string', default: new URL(settings.marvoApiHost).port },
    app: { type: 'string' },
    'app-port': { type: 'string', default: '8781' },
  },
});

const start = async () => {
  const appAddress = `http://localhost:${options['app-port']}/`;
  await startRemoteSide(Number(options.port), appAddress);
  const address = `http://localhost:${options.port}`;
  console.info(`Local server: ${address} (switches: ${address}/__control/)`);
  if (options.app) {
    await listen(serve(staticApp(options.app)), Number(options['app-port']));
  }
  // Whoever started this process waits for the word, and takes the server along when it ends.
  process.send?.('ready');
  process.once('disconnect', () => process.exit());
};

start().catch((error: Error) => {
  console.error(error.message);
  process.exit(1);
});
