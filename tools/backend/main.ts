/** `npm run backend`: the local server alone, until Ctrl+C. */
import { DATA_FOLDER, startForDevelopment } from './development.ts';

const server = await startForDevelopment();
process.stdout.write(`The local server runs, with its data in ${DATA_FOLDER}. The app finds it with
EXPO_PUBLIC_BACKEND_URL=${server.url}
EXPO_PUBLIC_BACKEND_KEY=${server.key}
`);
for (const signal of ['SIGINT', 'SIGTERM'])
  process.on(signal, () => void server.stop().then(() => process.exit()));
