import type { RouteParams } from '#/core/routes';
import { useModel } from '#/core/screen';
import { OwnerPage } from '../parts/OwnerPage';
import { HouseVideo } from './HouseVideo';
import { HouseVideoModel } from './HouseVideo.model';

/** The video tab of the photo upload as a page of its own, which only links open. */
export default function UploadVideoScreen({ houseGuid, videoInfo }: RouteParams['uploadVideo']) {
  const video = useModel((visit) => {
    const model = new HouseVideoModel(visit, houseGuid);
    model.showExisting(videoInfo);
    return model;
  });
  return (
    <OwnerPage title="房图视频">
      <HouseVideo video={video} />
    </OwnerPage>
  );
}
