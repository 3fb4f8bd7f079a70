import type { RouteParams } from '#/core/routes';
import { useModel } from '#/core/screen';
import { OwnerPage } from '../parts/OwnerPage';
import { HouseVideo } from './HouseVideo';
import { UploadVideoModel } from './UploadVideo.model';

/** The video tab of the photo upload as a page of its own, which only links open. */
export default function UploadVideoScreen(params: RouteParams['uploadVideo']) {
  const page = useModel((visit) => new UploadVideoModel(visit, params));
  return (
    <OwnerPage title="房图视频" onBack={() => page.goBack()}>
      <HouseVideo video={page.video} />
    </OwnerPage>
  );
}
