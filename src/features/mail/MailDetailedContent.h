#pragma once
#include "engine/text/RichText.h"
#include "engine/widgets/Button.h"
#include "framework/audio/CommonAudioManager.h"
#include "protocol/mail.h"
#include "ui/icons/CommonIconCreateTools.h"

// The mail that the player reads, with what lies in it. Some can be heard.
class MailDetailedContent : public Component {
 public:
  void Show(const msg::Ref<msg::CommonMailInfo>& mail);

  void OnDisable() override { StopMailAudio(); }

 private:
  void ShowRewards();
  void OnReceive();
  void OnDelete();
  void OnPlayAudio();
  void StopMailAudio();
  void ResumeBgm();

  Ui<Text> Title{this, "Title"}, SenderInfo{this, "SenderInfo"};
  Ui<RichText> Content{this, "Content"};
  Ui<Button> ReceiveBtn{this, "ReceiveBtn", &MailDetailedContent::OnReceive};
  Ui<Button> DeleteBtn{this, "DeleteBtn", &MailDetailedContent::OnDelete};
  Ui<Button> PlayAudioBtn{this, "PlayAudioBtn", &MailDetailedContent::OnPlayAudio};
  Ui<CommonIconCreateTools> SVContentParent{this, "SVContentParent"};

  msg::Ref<msg::CommonMailInfo> mMailInfo;
  CommonAudioManager::Operation audio;
  bool pausedBgm = false;  // it was this panel that silenced the music
};

// A button that has sent a request rests for a moment, so that a double tap sends one. It may be hidden meanwhile.
void RestAfterPress(Button& button);
