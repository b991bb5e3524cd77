import { ComingScreen } from '@/shell/coming-screen';

export default function SharePhotoScreen() {
  return <ComingScreen title="photos.share" />;
}
