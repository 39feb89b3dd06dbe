/*
 * Runs the page of public channels: nine tabs over one shared chat view, a switch for playing
 * voice messages, and a slide in and out that moves the scene along. Opening and reopening both go
 * through ShowWanted and SlideIn, and a tab click or a wanted channel ends in ClickChannelType.
 * Closing has two steps: OnClose starts the slide out, and the end of that slide calls Close.
 * Because of this, SlideIn has to take that callback off again.
 */
#include "features/chat/views/ChannelChatPage.h"

#include "battle/BattleViewManager.h"
#include "data/player/PlayerData.h"
#include "data/settings/GameSettingData.h"
#include "features/auto_chess/AutoChessManager.h"
#include "features/union_fight/UnionFightBattleCtrl.h"
#include "scene/cameras/SplitScreenManager.h"
#include "ui/red_points/RedPointComponent.h"

namespace {
PageClass<ChannelChatPage> channelChatPageEntry{"UIChannelPage", PopUp};

// In the order of the tabs.
constexpr ChatType tabChannels[] = {ChatType::Chanel_World,  ChatType::Chanel_Team,    ChatType::Chanel_System,
                                    ChatType::Chanel_Union,  ChatType::Chanel_Current, ChatType::Chanel_Radio,
                                    ChatType::Chanel_Battle, ChatType::Chanel_UF_Self, ChatType::Chanel_AutoChess};

// Channels whose voice messages may play by themselves.
struct VoiceSwitch {
  ChatType channel;
  // A bit in GameSettings().voiceCheckMarks, where the switches of the channels are kept together.
  int mark;
  const char* text;
};
constexpr VoiceSwitch voiceSwitches[] = {
    {ChatType::Chanel_World, AutoVoiceCheckBoxEnum::World, "ChannelChat_AutoPlayWorld"},
    {ChatType::Chanel_Team, AutoVoiceCheckBoxEnum::Team, "ChannelChat_AutoPlayTeam"},
    {ChatType::Chanel_Union, AutoVoiceCheckBoxEnum::Society, "ChannelChat_AutoPlayGuild"},
    {ChatType::Chanel_Current, AutoVoiceCheckBoxEnum::Current, "ChannelChat_AutoPlayCurrent"},
};
// Null means that the channel has no such switch; RefreshSetting then hides it.
const VoiceSwitch* VoiceSwitchOf(ChatType channel) {
  const auto found = std::ranges::find(voiceSwitches, channel, &VoiceSwitch::channel);
  return found == std::end(voiceSwitches) ? nullptr : found;
}
}

void ChannelChatPage::OnCreate() {
  for (int i = 0; i < ChannelTabBtns.Count(); ++i) {
    // The index of the button picks the channel, so tabChannels must have an entry for every tab
    // button.
    ChannelTabBtns[i].onChange.Add([this, i](bool isOn) {
      if (isOn) ClickChannelType(tabChannels[i]);
    });
    if (tabChannels[i] == ChatType::Chanel_Team) PinRedPoint(ChannelTabBtns[i].node, msg::RedPointType::TEAM_MESSAGE);
    if (tabChannels[i] == ChatType::Chanel_Union) PinRedPoint(ChannelTabBtns[i].node, msg::RedPointType::UNION_MESSAGE);
  }
}

void ChannelChatPage::OnDisable() {
  if (movesScene) SplitScreenManager::Instance().ResetValue();
}

void ChannelChatPage::DoOpen() {
  QXPage::DoOpen();
  movesScene = !Params().GetOr(ChannelChatPageParam{}).isCloseCameraTween;
  BroadcastBtn.SetActive(!BattleViewManager::enabled());
  if (PageManager::Instance().IsOpen("UITaskPage")) ClosePage("UITaskPage");
  ShowWanted();
  // Puts the page at the start of its slide before the first frame is drawn from SlideIn.
  pageAnim->Sample(0, false);
  SlideIn();
}

void ChannelChatPage::DoReopen() {
  ShowWanted();
  SlideIn();  // it may be on its way out
}

void ChannelChatPage::ShowWanted() {
  ShowTabs();
  const ChatType wanted = Params().GetOr(ChannelChatPageParam{}).chatType;
  const auto tab = std::ranges::find(tabChannels, wanted);
  // A channel without a tab falls back to the world channel.
  ClickChannelType(tab == std::end(tabChannels) ? ChatType::Chanel_World : wanted);
}

void ChannelChatPage::ShowTabs() {
  const auto& war = UnionFightBattleCtrl::Instance();
  // Numbers 7 and 8 are the places of Chanel_UF_Self and Chanel_AutoChess in tabChannels; changing
  // the order there means changing them here.
  ChannelTabBtns[7].node.SetActive(war.IsEnterUnionFight && !war.isReplay);
  ChannelTabBtns[8].node.SetActive(AutoChessManager::Ins().IsEnterSceneInit);
}

void ChannelChatPage::ClickChannelType(ChatType channel) {
  curChannel = channel;
  // Set quietly, so that marking the tab does not lead back here through onChange.
  for (int i = 0; i < ChannelTabBtns.Count(); ++i) ChannelTabBtns[i].SetQuiet(tabChannels[i] == channel);
  // Looking at the team or union channel counts as reading it, so its red point goes out.
  if (channel == ChatType::Chanel_Team) ShowRedPoint(msg::RedPointType::TEAM_MESSAGE, false);
  if (channel == ChatType::Chanel_Union) ShowRedPoint(msg::RedPointType::UNION_MESSAGE, false);
  const int leftOut = Params().GetOr(ChannelChatPageParam{}).donotShowExpression;
  chatTab->Init(channel, Me().serverId, Me().playerId, "", true, static_cast<DonotShowExpression>(leftOut));
  chatTab->ShowTab(std::vector<Any>());
  RefreshSetting();
}

void ChannelChatPage::RefreshSetting() {
  const VoiceSwitch* known = VoiceSwitchOf(curChannel);
  autoPlayObj.SetActive(known != nullptr);
  if (!known) return;
  AutoPlayText = T(known->text);
  AutoPlayToggle->SetQuiet((GameSettings().voiceCheckMarks & known->mark) != 0);
}

void ChannelChatPage::OnAutoPlayToggle(bool isOn) {
  const VoiceSwitch* known = VoiceSwitchOf(curChannel);
  if (!known) return;
  int& marks = GameSettings().voiceCheckMarks;
  // Changes the one mark and leaves the other channels as they are: with marks 5 and a mark of 4,
  // switching off gives 1 and switching on again gives 5.
  marks = isOn ? marks | known->mark : marks & ~known->mark;
  GameSettingData::SaveToLocal();
}

void ChannelChatPage::OnBroadCast() {
  // DoOpen hides the button during a battle, but one may have begun since then.
  if (BattleViewManager::enabled()) return Tip(T("chat_in_battle4"));
  OpenPage("BroadcastInputPage");
}

void ChannelChatPage::OnSocialBtn() {
  Close();
  OpenPage("UIFriendPage");
}

void ChannelChatPage::SlideIn() {
  // If the page was sliding out, Close still waits for the end of the tween; left there, it would
  // shut the page as soon as it had slid in.
  pageAnim->RemoveOnFinished({this, &ChannelChatPage::Close});
  pageAnim->PlayForward();
  auto& scene = SplitScreenManager::Instance();
  if (movesScene) scene.OpenTween(scene.ShiftBeside(bgRect->rect->Size().x));
}

void ChannelChatPage::OnClose() {
  // Team messages that came while the channel was open have been seen, so the point is cleared
  // once more.
  if (curChannel == ChatType::Chanel_Team) ShowRedPoint(msg::RedPointType::TEAM_MESSAGE, false);
  pageAnim->SetOnFinished({this, &ChannelChatPage::Close});
  pageAnim->PlayReverse();
  if (movesScene) SplitScreenManager::Instance().CloseTween();
}

void ChannelChatPage::DoClose(bool immediately) {
  // This also runs when the page is closed without OnClose, so the chat view and the scene are put
  // back here, without waiting for a slide.
  chatTab->CloseTab();
  if (movesScene) SplitScreenManager::Instance().CloseImmediately();
  QXPage::DoClose(immediately);
}
