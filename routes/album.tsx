import { ComingScreen } from '@/shell/coming-screen';

export default function AlbumScreen() {
  return <ComingScreen title="album.title" />;
}
