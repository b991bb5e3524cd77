/** The bundler gives each sound a number, which a player takes for it. */
declare module '*.mp3' {
  const sound: number;
  export default sound;
}
