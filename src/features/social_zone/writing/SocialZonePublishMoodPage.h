#pragma once
#include "features/social_zone/pictures/ImageTool.h"
#include "features/social_zone/writing/ZoneWritingPage.h"
#include "protocol/social_zone.h"

// Where the player writes a mood, with up to four pictures of their own. Those go to the picture store first.
class SocialZonePublishMoodPage : public ZoneWritingPage {
 public:
  void OnCreate() override;
  void DoOpen() override;

 private:
  void Publish() override;
  bool IsBusy() const override;  // and says so
  void OnClickClose();
  void OnClickAddImage();
  void OnClickPicture(int index);
  void ShowPictures();

  void OnPhotoPicked(const std::string& path);
  void OnPhotoLoaded(const ImageTool::Picture& photo);
  void OnPictureDeleted(const ImageTool::Picture& texture);
  void OnUploadAddresses(const std::vector<std::string>& addresses);
  void SendWithPictures(bool allTaken);
  void OnPublished(const msg::Ref<msg::Blog>& mood);

  Ui<Button> closeBtn{this, "CloseBtn", &SocialZonePublishMoodPage::OnClickClose};
  Ui<Button> addImageButton{this, "addImageButton", &SocialZonePublishMoodPage::OnClickAddImage};
  UiList<RawImage> uploadImages{this, "uploadImages", 4};
  std::vector<ImageTool::Picture> selectedPics;
  bool sending = false, photoPicking = false;
};
