/*
 * Collects a text and pictures and publishes them as one mood. Without pictures the text is sent
 * straight away. With them, the page first asks for upload addresses, puts each picture to its
 * own, and sends the mood only when all have been taken. The flag sending spans these steps and
 * holds off changes to the pictures meanwhile; it falls when the mood is answered or a step fails.
 */
#include "features/social_zone/writing/SocialZonePublishMoodPage.h"

#include "data/player/PlayerData.h"
#include "features/social_zone/Events.h"
#include "features/social_zone/SocialZoneManager.h"
#include "features/social_zone/writing/SocialZoneLookImagePage.h"
#include "platform/Events.h"
#include "tables/TableSocialConfig.h"

using namespace CommonEvent;

static PageClass<SocialZonePublishMoodPage> socialZonePublishMoodPageEntry{"SocialZonePublishMoodPage", PopUp};

void SocialZonePublishMoodPage::OnCreate() {
  ZoneWritingPage::OnCreate();
  for (int i = 0; i < uploadImages.Count(); ++i)
    uploadImages[i].node.GetOrAdd<Button>().onClick.Add([this, i] { OnClickPicture(i); });
  On(ON_TESSALY_RECV_BLOG_PRE_SEND_IMAGES, &SocialZonePublishMoodPage::OnUploadAddresses);
  On(ON_TESSALY_RECV_BLOG_SEND_BLOG, &SocialZonePublishMoodPage::OnPublished);
  On(ON_LOOK_IMAGE_DELETE, &SocialZonePublishMoodPage::OnPictureDeleted);
  On(PLATFORM_PHOTO_PICK_RESULT, &SocialZonePublishMoodPage::OnPhotoPicked);
}

void SocialZonePublishMoodPage::DoOpen() {
  ZoneWritingPage::DoOpen();
  ShowPictures();
}

// Also tells the player to wait, so it suits answers to something they did. Where no tip is
// wanted, sending is read directly.
bool SocialZonePublishMoodPage::IsBusy() const {
  if (sending) Tip(T("TESSALY_UPLOADING_PLS_DONT_OPERATE"));
  return sending;
}

void SocialZonePublishMoodPage::ShowPictures() {
  uploadImages.Show(selectedPics, [](RawImage& slot, const ImageTool::Picture& picture) { slot.SetTexture(picture); });
  // The button to add goes away at the maximum and returns once a picture is deleted.
  addImageButton.SetActive(std::ssize(selectedPics) < TableSocialConfig::spaceMoodPictureMax);
}

void SocialZonePublishMoodPage::Publish() {
  if (IsBusy()) return;
  auto& zone = SocialZoneManager::Instance();
  if (selectedPics.empty() && moodInput->GetText().empty()) return Tip(T("TESSALY_PLEASE_INPUT_PUBLISH"));
  // Raised before the request, so that a second press while waiting publishes nothing more.
  sending = true;
  if (selectedPics.empty()) return zone.SendBlog(Typed(), false);
  Tip(T("TESSALY_UPLOADING_PLS_DONT_OPERATE"));
  zone.SendBlogPreSendImages(static_cast<int>(selectedPics.size()));
}

void SocialZonePublishMoodPage::OnUploadAddresses(const std::vector<std::string>& addresses) {
  // The addresses come by an event, which is ignored unless this page is in the middle of sending.
  if (!sending) return;
  // Each picture needs an address of its own: two addresses for three pictures end the attempt,
  // and the player may publish again.
  if (addresses.size() < selectedPics.size()) {
    sending = false;
    return;
  }
  std::vector<ImageTool::UploadImage> uploads;
  // Address and picture are paired by place, which holds because no picture is added or removed
  // while sending.
  for (size_t i = 0; i < selectedPics.size(); ++i)
    uploads.push_back(ImageTool::UploadImage::Of(addresses[i], *selectedPics[i]));
  ImageTool::PutImagesToCOS(std::move(uploads), {this, &SocialZonePublishMoodPage::SendWithPictures});
}

// Where one did not arrive, the player can publish once more.
void SocialZonePublishMoodPage::SendWithPictures(bool allTaken) {
  if (allTaken) return SocialZoneManager::Instance().SendBlog(Typed(), true);
  sending = false;
  Tip(T("TESSALY_PICTURE_NOT_TAKEN"));
}

void SocialZonePublishMoodPage::OnPublished(const msg::Ref<msg::Blog>& mood) {
  sending = false;
  // An answer without a mood keeps the page open, text and pictures included, for another try.
  if (mood) Close();
}

void SocialZonePublishMoodPage::OnClickClose() {
  if (!IsBusy()) Close();
}

void SocialZonePublishMoodPage::OnClickAddImage() {
  if (IsBusy()) return;
  if (const int level = TableSocialConfig::levelUnlockPublishPic; Me().level < level)
    return Tip(T("TESSALY_UNLOCK_PUBLISH_PIC", level));
  if (std::ssize(selectedPics) >= TableSocialConfig::spaceMoodPictureMax) return;
  // Marks the next picked photo as meant for this page, since the result comes as a platform event
  // that does not say who asked.
  photoPicking = true;
  ImageTool::SelectImageFromFile();
}

void SocialZonePublishMoodPage::OnPhotoPicked(const std::string& path) {
  // photoPicking is tested first, so a photo picked for something else brings no tip about
  // uploading.
  if (!photoPicking || IsBusy()) return;
  photoPicking = false;
  if (!path.empty()) ImageTool::LoadLocalTexture(path, {this, &SocialZonePublishMoodPage::OnPhotoLoaded});
}

void SocialZonePublishMoodPage::OnPhotoLoaded(const ImageTool::Picture& photo) {
  // Tested again because loading takes time, in which sending may have begun or the last place
  // been filled.
  if (!photo || sending || std::ssize(selectedPics) >= TableSocialConfig::spaceMoodPictureMax) return;
  // Scaled once on being added, so the slots, the viewer and the upload all work with the same
  // picture.
  selectedPics.push_back(ImageTool::Scale2MoodPicSize(*photo));
  ShowPictures();
}

void SocialZonePublishMoodPage::OnClickPicture(int index) {
  // The slots are wired once by number, whether filled or not. With two pictures, a press on slot
  // 2 finds 2 >= 2 and does nothing.
  if (IsBusy() || index >= std::ssize(selectedPics)) return;
  OpenPage<SocialZoneLookImagePage>(
      {.textures = selectedPics, .type = SocialZoneLookImageParam::LookType::Delete, .index = index});
}

void SocialZonePublishMoodPage::OnPictureDeleted(const ImageTool::Picture& texture) {
  if (IsBusy()) return;
  // Compares pointers, so it takes out the very picture that the viewer was given, and does
  // nothing if that one is not in the list.
  std::erase(selectedPics, texture);
  ShowPictures();
}
