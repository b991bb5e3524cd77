/** Whether the server has switched a feature on. Without accounts none is. */
export function useFlag(_key: string): boolean {
  return false;
}

/** Whether the signed-in user tries out what isn't finished. */
export function useIsTester(): boolean {
  return false;
}
