/** A diary asks for the same few names over and over, and a search for all of them with each letter. */
export function remembering<Value>(answer: (name: string) => Value): (name: string) => Value {
  const answers = new Map<string, { value: Value }>();
  return (name) => {
    const found = answers.get(name) ?? { value: answer(name) };
    answers.set(name, found);
    return found.value;
  };
}
