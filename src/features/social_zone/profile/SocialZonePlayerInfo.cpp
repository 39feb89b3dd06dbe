/*
 * Fills the panel from the zone owner's data and sends the player's own changes to the service. A
 * new picture takes several steps: the picked file is loaded and cut to size into tempTexture, an
 * upload address is requested, the picture is put into the store, the service is told, and its
 * success answer makes the new picture visible. After RefreshData, the introduction, the place and
 * the voice change in data only when an event brings the new value.
 */
#include "features/social_zone/profile/SocialZonePlayerInfo.h"

#include "features/social_zone/BP3CharacterLimit.h"
#include "features/social_zone/Events.h"
#include "features/social_zone/SocialZoneManager.h"
#include "framework/events/EventManager.h"
#include "platform/Events.h"
#include "queries/TableHeroBlo.h"
#include "tables/TableSocialConfig.h"
#include "tables/TableTextBlo.h"
#include "ui/boxes/Confirm.h"
#include "ui/pages/PageManager.h"

using namespace CommonEvent;

static Class<SocialZonePlayerInfo> socialZonePlayerInfoEntry{"SocialZonePlayerInfo"};

static SocialZoneManager& TheOwnersZone() { return SocialZoneManager::Instance(); }

void SocialZonePlayerInfo::OnCreate() {
  BP3CharacterLimit::Set(*signInputField, TableSocialConfig::spaceIntroduceTextMax);
  On(ON_TESSALY_RECV_INTRODUCE_TEXT, &SocialZonePlayerInfo::OnSignConfirmed);
  On(ON_TESSALY_RECV_INTRODUCE_VOICE, &SocialZonePlayerInfo::OnVoiceChanged);
  On(ON_TESSALY_RECV_USER_PRE_UPLOAD_HEAD_IMAGE, &SocialZonePlayerInfo::OnUploadAddress);
  On(ON_TESSALY_RECV_USER_DONE_UPLOAD_HEAD_IMAGE, &SocialZonePlayerInfo::OnUploaded);
  On(ON_TESSALY_RECV_LOCATION_UPDATE, &SocialZonePlayerInfo::OnLocationConfirmed);
  On(PLATFORM_PHOTO_PICK_RESULT, &SocialZonePlayerInfo::OnPhotoPicked);
}

void SocialZonePlayerInfo::RefreshData(const msg::Ref<msg::SCBasicInfo>& info) {
  data = info;
  const bool isOwn = TheOwnersZone().IsVisitingSelf();
  nameText = data->name;
  levelText = T("lv", data->level);
  titleText = data->title;
  unionText = data->confraternityName;
  // A visitor sees the place only if the owner made it public.
  locationText = isOwn || data->locationPublic ? data->location : T("TESSALY_USER_NOT_PUBLISH_LOCATION");
  locationButton.SetActive(isOwn);
  signText = data->introduceTxt;
  signText.SetActive(!isOwn);
  signInputField = data->introduceTxt;
  signInputField.SetActive(isOwn);
  RefreshVoiceButton();

  const bool hasPicture = !data->headImg.empty();
  // Set even when there is a custom picture, since the change button switches between the two.
  if (const auto* hero = TableHeroBlo::GetTableHero(data->headPicIndex)) headDefaultImage = hero->heroPaint;
  headCustomImage->SetImageUrl(hasPicture ? data->headImg + ImageTool::STYLE_POSTFIX : "");
  // The owner needs it without a picture too: choosing one works only while the custom side is
  // shown.
  headChangeButton.SetActive(isOwn || hasPicture);
  SetHead(hasPicture);
}

// --- the picture
void SocialZonePlayerInfo::SetHead(bool isCustom) {
  customHead = isCustom;
  headCustomImage.SetActive(isCustom);
  headCustomHint.SetActive(isCustom);
  headDefaultImage.SetActive(!isCustom);
}

void SocialZonePlayerInfo::OnClickSelectCustomImage() {
  if (!customHead || !TheOwnersZone().IsVisitingSelf()) return;
  photoPicking = true;
  ImageTool::SelectImageFromFile();
}

void SocialZonePlayerInfo::OnPhotoPicked(const std::string& path) {
  // Clears the flag on an empty path as well; a result this component did not ask for is ignored.
  if (std::exchange(photoPicking, false) && !path.empty())
    ImageTool::LoadLocalTexture(path, {this, &SocialZonePlayerInfo::OnLoadImageFinished});
}

void SocialZonePlayerInfo::OnLoadImageFinished(const ImageTool::Picture& photo) {
  if (!photo) return;
  // Kept before the request, because OnUploadAddress takes the picture from here.
  tempTexture = ImageTool::CreateHeadPicSize(*photo);
  TheOwnersZone().SendPreUploadHeadImage();
}

void SocialZonePlayerInfo::OnUploadAddress(const std::string& address) {
  if (!tempTexture) return;
  // The callback captures nothing, so it does not depend on this component still being there.
  ImageTool::PutImagesToCOS({ImageTool::UploadImage::Of(address, *tempTexture)}, [](bool isTaken) {
    if (isTaken) {
      TheOwnersZone().SendDoneUploadHeadImage();
    } else {
      Tip(T("TESSALY_PICTURE_NOT_TAKEN"));
    }
  });
}

void SocialZonePlayerInfo::OnUploaded(bool success) {
  if (!success || !tempTexture) return;
  // Gives back the old address first, so that a load still running cannot replace the new picture.
  // It also lets a later RefreshData ask for the same address again, which SetImageUrl would
  // otherwise skip.
  headCustomImage->SetImageUrl("");
  headCustomImage->Show(tempTexture);
}

// --- the words
void SocialZonePlayerInfo::OnSignEndEdit() {
  const std::string& text = signInputField->GetText();
  // Compared with the last confirmed text, so leaving the field unchanged sends nothing.
  if (data && text != data->introduceTxt) TheOwnersZone().SendIntroduceText(text);
}

void SocialZonePlayerInfo::OnSignConfirmed(const std::string& text) {
  if (!data) return;
  data->introduceTxt = text;
  signInputField = text;
}

void SocialZonePlayerInfo::OnClickLocation() {
  if (TheOwnersZone().IsVisitingSelf()) OpenPage("SocialZoneLocationPage", data ? data->location : std::string());
}

void SocialZonePlayerInfo::OnLocationConfirmed(const std::string& place) {
  if (data) data->location = place;
  locationText = place;
}

// --- the voice. Nothing here records or plays one; phones do.
void SocialZonePlayerInfo::OnClickDeleteVoice() { TheOwnersZone().SendInroduceVoiceRemove(); }

void SocialZonePlayerInfo::OnVoiceChanged(const std::string& uri, int length) {
  if (!data) return;
  data->introduceVoiceURI = uri;
  data->introduceVoiceLength = length;
  RefreshVoiceButton();
}

void SocialZonePlayerInfo::RefreshVoiceButton() {
  // Reads data without a check: RefreshData has just set it, and OnVoiceChanged returns early
  // without it.
  voicePanel.SetActive(!data->introduceVoiceURI.empty());
  voiceLengthText = fmt::format("{}s", data->introduceVoiceLength);
  voiceDeleteButton.SetActive(TheOwnersZone().IsVisitingSelf());
}
