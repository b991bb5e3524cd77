/**
 * Runs the program of an Android build without a phone: on Node's engine and its SQLite, with stand-ins for the phone's
 * half of React Native and Expo. What the program draws is kept as text; whatever else it asks of the phone is never
 * answered.
 */
import { execFileSync } from 'node:child_process';
import { randomUUID } from 'node:crypto';
import { globSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { DatabaseSync, type SQLInputValue, type StatementSync } from 'node:sqlite';
import { createContext, runInContext } from 'node:vm';

interface ViewNode {
  props: Record<string, unknown> | null;
  children: ViewNode[];
}

type Factory = (...tools: unknown[]) => unknown;
type Define = (factory: Factory, ...about: unknown[]) => void;
type HandleEvent = (view: unknown, event: string, what: unknown) => void;

const SCREEN = { width: 412, height: 915, scale: 2, fontScale: 1 };
const NO_INSETS = { top: 0, right: 0, bottom: 0, left: 0 };
const unanswered = () => new Promise(() => undefined);

/** What React Native's own modules have to answer, or the program ends. */
const MODULES: Record<string, Record<string, unknown>> = {
  PlatformConstants: {
    getConstants: () => ({ Version: 35, reactNativeVersion: { major: 0, minor: 88, patch: 0 } }),
  },
  DeviceInfo: { getConstants: () => ({ Dimensions: { window: SCREEN, screen: SCREEN } }) },
  AppState: { getConstants: () => ({ initialAppState: 'active' }) },
  NativeMicrotasksCxx: { queueMicrotask },
  NativeReactNativeFeatureFlagsCxx: new Proxy({}, { get: () => () => false }),
  NativePerformanceCxx: { now: () => performance.now() },
};

const answering = (answers: object) =>
  new Proxy(answers, { get: (known, name) => Reflect.get(known, name) ?? unanswered });

class Emitter {
  addListener() {
    return { remove() {} };
  }
  removeListener() {}
  removeAllListeners() {}
}

/** A file, a folder, a player: any object that lives on the phone. */
class PhoneObject extends Emitter {
  uri: string;
  constructor(...path: unknown[]) {
    super();
    this.uri = path.join('/');
  }
  validatePath() {}
}

class NativeDatabase extends Emitter {
  sqlite: DatabaseSync;
  constructor(path: string) {
    super();
    this.sqlite = new DatabaseSync(path);
  }
  async initAsync() {}
  async isInTransactionAsync() {
    return this.sqlite.isTransaction;
  }
  async execAsync(sql: string) {
    this.sqlite.exec(sql);
  }
  async prepareAsync(statement: NativeStatement, sql: string) {
    statement.prepared = this.sqlite.prepare(sql);
    statement.prepared.setReturnArrays(true);
  }
}

class NativeStatement extends Emitter {
  prepared!: StatementSync;
  rows: unknown[] = [];
  async runAsync(_: unknown, values: Record<string, SQLInputValue>) {
    const params = Object.values(values);
    if (this.prepared.columns().length === 0) return { ...this.prepared.run(...params), firstRowValues: [] };
    this.rows = this.prepared.all(...params);
    return { changes: 0, lastInsertRowId: 0, firstRowValues: this.rows.shift() ?? [] };
  }
  async stepAsync() {
    return this.rows.shift() ?? null;
  }
  async getAllAsync() {
    return this.rows.splice(0);
  }
  async getColumnNamesAsync() {
    return this.prepared.columns().map(({ name }) => name);
  }
  async resetAsync() {}
  async finalizeAsync() {}
}

/** Expo's modules, for a phone whose databases are in `folder`. */
function expoModules(folder: string): object {
  const answers: Record<string, object> = {
    ExponentConstants: { manifest: '{}' },
    ExpoUpdates: { manifestString: null },
    ExpoLocalization: { getLocales: () => [{ languageCode: 'en' }], getCalendars: () => [{}] },
    ExpoFontLoader: { getLoadedFonts: () => [], loadAsync: async () => undefined },
    ExpoAsset: { downloadAsync: async (uri: string) => uri },
    ExpoSQLite: {
      NativeDatabase,
      NativeStatement,
      defaultDatabaseDirectory: folder,
      ensureDatabasePathExistsAsync: async () => undefined,
    },
  };
  const moduleOf = (name: string) =>
    new Proxy(Object.assign(new Emitter(), answers[name]), {
      get: (known, part) =>
        part in known ? Reflect.get(known, part) : /^[A-Z]/.test(String(part)) ? PhoneObject : unanswered,
    });
  const absent = ['NativeModulesProxy', 'ExpoGo'];
  return new Proxy<Record<string, object>>(
    {},
    {
      has: (_, name) => !absent.includes(String(name)),
      get: (made, name) =>
        absent.includes(String(name)) ? undefined : (made[String(name)] ??= moduleOf(String(name))),
    },
  );
}

/** Where React's drawings arrive. `onDrawn` is told all texts that are on the screen. */
function screen(onDrawn: (texts: string[]) => void): object {
  let handleEvent: HandleEvent = () => undefined;
  const textsOf = ({ props, children }: ViewNode): string[] => [
    ...(typeof props?.text === 'string' ? [props.text] : []),
    ...children.flatMap(textsOf),
  ];
  return answering({
    registerEventHandler: (handle: HandleEvent) => (handleEvent = handle),
    createNode(_tag: number, name: string, _root: number, props: ViewNode['props'], view: unknown): ViewNode {
      if (name === 'RNCSafeAreaProvider') {
        const frame = { x: 0, y: 0, ...SCREEN };
        setTimeout(() => handleEvent(view, 'topInsetsChange', { insets: NO_INSETS, frame }));
      }
      return { props, children: [] };
    },
    cloneNodeWithNewProps: (node: ViewNode, props: object) => ({
      ...node,
      props: { ...node.props, ...props },
    }),
    cloneNodeWithNewChildren: (node: ViewNode, children: ViewNode[] = []) => ({ ...node, children }),
    // With or without the children, which are appended then.
    cloneNodeWithNewChildrenAndProps: ({ props }: ViewNode, ...changes: [ViewNode[], object] | [object]) => ({
      props: { ...props, ...changes.at(-1) },
      children: changes.length === 2 ? changes[0] : [],
    }),
    createChildSet: () => [],
    appendChildToSet: (set: ViewNode[], child: ViewNode) => void set.push(child),
    appendChild: (parent: ViewNode, child: ViewNode) => void parent.children.push(child),
    completeRoot: (_: number, set: ViewNode[]) => onDrawn(set.flatMap(textsOf)),
    unstable_DefaultEventPriority: 32,
    unstable_DiscreteEventPriority: 2,
    unstable_ContinuousEventPriority: 8,
    unstable_IdleEventPriority: 1 << 28,
    unstable_getCurrentEventPriority: () => 32,
  });
}

/** Builds the program of the app in `cwd` into a folder of its own, as text that Node can read, and gives its file. */
export function buildPhoneProgram(folder: string, cwd = '.'): string {
  execFileSync('expo', ['export', '--platform', 'android', '--no-bytecode', '--output-dir', folder], {
    cwd,
    env: { ...process.env, CI: '1', EXPO_OFFLINE: '1', EXPO_NO_TELEMETRY: '1' },
    stdio: ['ignore', 'ignore', 'inherit'],
  });
  return globSync(join(folder, '_expo/static/js/android/*.js'))[0]!;
}

/** Starts the program, and gives how many of its modules it had read when the screen showed this text. */
export function modulesReadUntil(text: string, program: string, databases: string): Promise<number> {
  return new Promise((resolve) => {
    let read = 0;
    let define: Define;
    const callable = new Map<string, () => { runApplication(name: string, how: object): void }>();
    const phone = {
      ...{ queueMicrotask, setTimeout, clearTimeout, setInterval, clearInterval, performance, atob, btoa },
      TextEncoder,
      // What a stand-in throws is then told as it is.
      ...{ Error, TypeError },
      console: { ...console, warn() {}, log() {}, info() {}, debug() {} },
      requestAnimationFrame: (draw: (time: number) => void) => setTimeout(() => draw(performance.now()), 16),
      cancelAnimationFrame: clearTimeout,
      // The build's own way to name a module, which comes with it.
      get __d(): Define {
        return define;
      },
      set __d(own: Define) {
        define = (factory, ...about) =>
          own(
            (...tools) => {
              read++;
              return factory(...tools);
            },
            ...about,
          );
      },
      RN$Bridgeless: true,
      RN$registerCallableModule: callable.set.bind(callable),
      nativeModuleProxy: {},
      __turboModuleProxy: (name: string) =>
        name.startsWith('Expo') ? null : answering(MODULES[name] ?? { getConstants: () => ({}) }),
      nativeFabricUIManager: screen((texts) => {
        if (texts.includes(text)) resolve(read);
      }),
      expo: {
        EventEmitter: Emitter,
        NativeModule: Emitter,
        SharedObject: PhoneObject,
        SharedRef: PhoneObject,
        uuidv4: randomUUID,
        getViewConfig: () => ({ validAttributes: {}, directEventTypes: {} }),
        modules: expoModules(databases),
      },
    };
    runInContext(
      readFileSync(program, 'utf8'),
      createContext(Object.assign(phone, { global: phone, window: phone })),
    );
    callable.get('AppRegistry')?.().runApplication('main', { rootTag: 1, initialProps: {} });
  });
}
