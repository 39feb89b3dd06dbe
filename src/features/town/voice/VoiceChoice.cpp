#include "features/town/voice/VoiceChoice.h"

#include "data/Events.h"
#include "data/player/PlayerData.h"
#include "data/player/StaticData.h"
#include "features/chat/ChatMsgData.h"
#include "features/chat/VoiceButton.h"
#include "features/team/Events.h"
#include "features/team/TeamTools.h"
#include "framework/events/EventManager.h"

namespace {
Class<VoiceChoice> voiceChoiceEntry{"VoiceChoice"};
Class<VoiceGroup> voiceGroupEntry{"VoiceGroup"};

constexpr float firstHeight = 32, step = 75, foldHeight = 37, moveSeconds = 0.3f, fadeSeconds = 0.2f;
}

void VoiceChoice::OnCreate() {
  On(CommonEvent::ON_TEAM_STATE_CHANGE, &VoiceChoice::OnTeamState);
  On(CommonEvent::ON_UNION_STATE_CHANGE, &VoiceChoice::OnGuildState);
}

void VoiceChoice::OnStart() {
  for (int i = 0; i < VoiceBtnObj.Count(); ++i) InitVoiceBtn(VoiceBtnObj[i], i);
  UGUITweenAlpha::Begin(*back, 0, 0);
  hasTeam = TeamTools::PlayerIsInTeam();
  SetState();
  SetButtonTweens();
  RefreshState();
}

void VoiceChoice::InitVoiceBtn(Button& button, int index) {
  button.onClick.Add([this, index] {
    if (m_hasExpanded) OnChooseChannel(index);
  });
  button.node.GetOrAdd<VoiceButton>().Init({this, &VoiceChoice::OnVoidceRecordDown},
                                           {this, &VoiceChoice::OnVoidceRecordUp},
                                           {this, &VoiceChoice::OnVoiceRecordDrag});
}

ChatType VoiceChoice::GetCurChatType() const {
  using enum ChatType;
  static constexpr ChatType channels[] = {Chanel_World, Chanel_Team, Chanel_Union};
  return channels[std::to_underlying(CurSelectedType)];
}

// The widest choice that is left, once the chosen channel may be gone.
void VoiceChoice::SetState() {
  using enum SelectedVoiceType;
  hasGuild = Me().IsJionUnion();
  if (CurSelectedType != World) CurSelectedType = hasGuild ? Guild : hasTeam ? Team : World;
}

void VoiceChoice::SetButtonTweens() {
  const bool isOffered[] = {true, hasTeam, hasGuild};
  offered.clear();
  for (size_t i = 0; i < std::size(isOffered); ++i) {
    if (isOffered[i]) offered.emplace_back(VoiceBtnObj[i].node);
  }
  expandArrow.SetActive(offered.size() > 1);
}

void VoiceChoice::RefreshState() {
  m_hasExpanded = false;
  for (int i = 0; i < VoiceBtnObj.Count(); ++i) {
    VoiceBtnObj[i].node.SetActive(i == std::to_underlying(CurSelectedType));
  }
}

void VoiceChoice::OnExpandClick() {
  if (isLongPress && !m_hasExpanded) {  // the tap that ends a long press
    isLongPress = false;
    return;
  }
  if (offered.size() < 2) return;
  m_hasExpanded = !m_hasExpanded;
  Move(m_hasExpanded, moveSeconds);
  SetVoiceBtnActive(!m_hasExpanded);
}

void VoiceChoice::Move(bool isForward, float seconds) {
  for (size_t i = 0; i < offered.size(); ++i) {
    offered[i]->SetActive(true);
    UGUITweenPosition::Begin(*offered[i], seconds, Vec3{0, firstHeight + (isForward ? step * float(i) : 0), 0});
  }
  const float height = step * static_cast<float>(offered.size()) + foldHeight;
  UGUITweenHeight::Begin(*back, seconds, isForward ? height : 0).SetOnFinished({this, &VoiceChoice::AutoControlActive});
  UGUITweenAlpha::Begin(*back, std::min(seconds, fadeSeconds), isForward ? 1 : 0);
}

void VoiceChoice::AutoControlActive() {
  if (!m_hasExpanded) RefreshState();
}

void VoiceChoice::OnChooseChannel(int index) {
  if (index < 0 || index >= VoiceBtnObj.Count()) return;
  CurSelectedType = static_cast<SelectedVoiceType>(index);
  if (m_hasExpanded) OnExpandClick();
}

void VoiceChoice::SetVoiceBtnActive(bool active) {
  for (const auto& button : VoiceBtnObj) button->node.GetOrAdd<VoiceButton>().activeState = active;
  expandArrow.SetActive(active && (hasTeam || hasGuild));
}

void VoiceChoice::OnTeamState(bool inTeam) { TakeMembership(hasTeam, inTeam); }
void VoiceChoice::OnGuildState(bool inUnion) { TakeMembership(hasGuild, inUnion); }

void VoiceChoice::TakeMembership(bool& has, bool value) {
  if (std::exchange(has, value) == value) return;
  if (m_hasExpanded) {
    Move(false, 0);
    SetVoiceBtnActive(true);
  }
  SetButtonTweens();
  SetState();
  RefreshState();
}

void VoiceChoice::OnVoidceRecordDown() {
  if (m_hasExpanded) return;
  isLongPress = true;
  DoingRecordGO->SetActive(true);
  if (recordAnimation) recordAnimation->StartPlay();
}

void VoiceChoice::OnVoiceRecordDrag(bool isCancel) {
  if (m_hasExpanded) return;
  CancelRecordGO->SetActive(isCancel);
  DoingRecordGO->SetActive(!isCancel);
}

void VoiceChoice::OnVoidceRecordUp(bool /*isCancel*/) {
  if (m_hasExpanded) return;
  DoingRecordGO->SetActive(false);
  CancelRecordGO->SetActive(false);
  if (recordAnimation) recordAnimation->StopPlay();
}

void VoiceChoice::SendVoiceRecord(const VoicePlugin::CallbackData& data, bool success) {
  if (success) ChatMsgData::SendVoice(GetCurChatType(), data.fileId, data.timeNap, data.content);
}

void VoiceGroup::OnStart() { voiceBtn->SetActive(Root().IsOpenVoice()); }

template ClassInfo& ClassInfo::Of<VoiceChoice>();
