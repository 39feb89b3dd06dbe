#pragma once
#include "engine/widgets/Button.h"
#include "features/chat/voice/RecordSpriteAnimation.h"
#include "features/chat/voice/VoicePlugin.h"
#include "ui/tweens/UGUITweens.h"

enum class SelectedVoiceType { World, Team, Guild };

// A button for voice messages to one of the channels that the player has. An arrow unfolds the others above it.
class VoiceChoice : public Component {
 public:
  SelectedVoiceType CurSelectedType = SelectedVoiceType::World;

  ChatType GetCurChatType() const;
  void OnExpandClick();
  void OnChooseChannel(int index);
  void AutoControlActive();  // a fold has ended
  void SendVoiceRecord(const VoicePlugin::CallbackData& data, bool success);

 private:
  void OnCreate() override;
  void OnStart() override;
  void InitVoiceBtn(Button& button, int index);
  void OnTeamState(bool inTeam);
  void OnGuildState(bool inUnion);
  void TakeMembership(bool& has, bool value);
  void SetState();
  void SetButtonTweens();
  void RefreshState();
  void SetVoiceBtnActive(bool active);
  void Move(bool isForward, float seconds);

  void OnVoidceRecordDown();
  void OnVoiceRecordDrag(bool isCancel);
  void OnVoidceRecordUp(bool isCancel);

  UiList<Button> VoiceBtnObj{this, "VoiceBtnObj", 3};  // one for each `SelectedVoiceType`
  Ui<Button> expandArrow{this, "expandArrow", &VoiceChoice::OnExpandClick};
  Ui<Button> foldBtn{this, "foldBtn", &VoiceChoice::OnExpandClick};
  Ui<Node> back{this, "back"}, DoingRecordGO{this, "DoingRecordGO"}, CancelRecordGO{this, "CancelRecordGO"};
  Maybe<RecordSpriteAnimation> recordAnimation{this, "recordAnimation"};
  std::vector<Handle<Node>> offered;
  bool m_hasExpanded = false, hasTeam = false, hasGuild = false, isLongPress = false;
};
extern template ClassInfo& ClassInfo::Of<VoiceChoice>();

// Shows the voice button where the configuration has one.
class VoiceGroup : public Component {
 public:
  void OnStart() override;
  void OnButtonClick(const std::string& name) { Log::Info("VoiceGroupClick{}", name); }

 private:
  Ui<Node> voiceBtn{this, "voiceBtn"};
};
