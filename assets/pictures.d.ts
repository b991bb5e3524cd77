/** The bundler gives each picture a number, which an image takes as its source. */
declare module '*.png' {
  const source: number;
  export default source;
}
