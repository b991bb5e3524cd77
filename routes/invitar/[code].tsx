export { default } from '../invite/[code]';
