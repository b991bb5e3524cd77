import { ComingScreen } from '@/shell/coming-screen';

export default function PhotosViewerScreen() {
  return <ComingScreen title="photos.title" />;
}
