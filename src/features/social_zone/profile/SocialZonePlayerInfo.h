/*
 * Declares the panel with a zone owner's details, wiring its buttons and the input field to their
 * handlers right where they are declared. RefreshData brings the content from outside, and the
 * private handlers react to clicks and to the events that OnCreate registers. They share data and
 * tempTexture, which stay empty until there is something to hold.
 */
#pragma once
#include "engine/widgets/InputField.h"
#include "features/social_zone/pictures/ImageTool.h"
#include "features/social_zone/pictures/UrlImage.h"
#include "protocol/social_zone.h"
#include "ui/pictures/TextureKit.h"

// Whose zone it is. The player changes their own here: the introduction, the place and a picture of themselves.
class SocialZonePlayerInfo : public Component {
 public:
  void OnCreate() override;
  void RefreshData(const msg::Ref<msg::SCBasicInfo>& info);

 private:
  void SetHead(bool isCustom);
  // Changes only what is shown here; nothing is sent.
  void OnClickChangeHead() { SetHead(!customHead); }
  void OnClickSelectCustomImage();
  void OnPhotoPicked(const std::string& path);
  void OnLoadImageFinished(const ImageTool::Picture& photo);
  void OnUploadAddress(const std::string& address);
  void OnUploaded(bool success);

  void OnSignEndEdit();
  void OnSignConfirmed(const std::string& text);
  void OnClickLocation();
  void OnLocationConfirmed(const std::string& place);
  void OnClickDeleteVoice();
  void OnVoiceChanged(const std::string& uri, int length);
  void RefreshVoiceButton();

  Ui<Button> headSelectButton{this, "headSelectButton", &SocialZonePlayerInfo::OnClickSelectCustomImage};
  Ui<TextureKit> headDefaultImage{this, "headDefaultImage"};
  Ui<UrlRawImage> headCustomImage{this, "headCustomImage"};
  Ui<Node> headCustomHint{this, "headCustomHint"};
  Ui<Button> headChangeButton{this, "headChangeButton", &SocialZonePlayerInfo::OnClickChangeHead};
  Ui<Text> nameText{this, "nameText"}, levelText{this, "levelText"}, titleText{this, "titleText"};
  Ui<Text> unionText{this, "unionText"}, locationText{this, "locationText"}, signText{this, "signText"};
  Ui<Button> locationButton{this, "locationButton", &SocialZonePlayerInfo::OnClickLocation};
  Ui<InputField> signInputField{this, "signInputField", &SocialZonePlayerInfo::OnSignEndEdit};
  Ui<Node> voicePanel{this, "voicePanel"};
  Ui<Text> voiceLengthText{this, "voiceLengthText"};
  Ui<Button> voiceDeleteButton{this, "voiceDeleteButton", &SocialZonePlayerInfo::OnClickDeleteVoice};

  // Empty until the first RefreshData, so handlers that may run earlier check it.
  msg::Ref<msg::SCBasicInfo> data;
  // Also marks that a picture was chosen here: without it, upload events are ignored.
  ImageTool::Picture tempTexture;  // on its way to the picture store
  // customHead tells which of the two head pictures is visible. photoPicking is true from the
  // click until the next pick result.
  bool customHead = false, photoPicking = false;
};
