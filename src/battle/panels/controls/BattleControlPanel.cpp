/*
 * Turns button presses into events for the battle, and draws the buttons from what the battle
 * reports. A press on auto, skip or exit checks the current battle first, then raises an event or
 * opens a box that raises it once confirmed. The Refresh methods read the battle again and set
 * pictures and labels. SkipLock serves both the drawing and the press of the skip button, so the
 * two agree on when it opens.
 */
#include "battle/panels/controls/BattleControlPanel.h"

#include "base/Clock.h"
#include "base/Parse.h"
#include "base/Text.h"
#include "battle/BattleManager.h"
#include "battle/BattleViewManager.h"
#include "battle/Events.h"
#include "battle/flow/BattleViewCtrl.h"
#include "battle/panels/bars/BattleHpBarPanel.h"
#include "battle/panels/BattlePanelNormal.h"
#include "battle/tutorial/BattleGuideCtrl.h"
#include "data/items/ItemAmounts.h"
#include "data/items/ItemLooks.h"
#include "framework/events/EventManager.h"
#include "framework/switches/SwitchManager.h"
#include "protocol/common.h"
#include "tables/TableConfig.h"
#include "tables/TableTextBlo.h"
#include "ui/boxes/Confirm.h"
#include "ui/boxes/MessageBoxWindowWithIcon.h"
#include "ui/MessageBoxManager.h"
#include "ui/pages/OpenPageFor.h"
#include "ui/pages/PageManager.h"

namespace {
// Who decides whether the battle plays itself.
enum AutoSetType { ByThePlayer = 0, UnderCaptain = 1, InReplay = 3, ByTheCaptain = 5 };

bool IsFeatureOpen(std::string_view name) { return SwitchManager::Instance().GetSwitchStates(name); }

// What the player chooses is remembered at once: the line may break before the result.
void RequestAutoState(int state) {
  // State 0 is by hand, 1 by itself at normal speed, 2 by itself at double speed.
  BattleManager::Instance().RecordFightAutoType(state);
  EventManager::TriggerEvent(CommonEvent::ON_FIGHT_AUTO_SET_REQUEST, state);
}

// Tested before use, as there may be no question to close.
Handle<MessageBoxWindow> question;  // about this fight; it goes with it

// Opens a box with two buttons and raises the event only if the player confirms. The event is
// captured by value, as the answer comes long after this call has returned. The box is handed back
// so that the caller can dress it further.
MessageBoxWindow* AskBeforeRaising(GameEvent<> event, std::string title, std::string words,
                                   std::string box = "MessageBoxWindow") {
  question =
      MessageBoxManager::CreateMessageBox({.name = std::move(box),
                                           .title = std::move(title),
                                           .content = std::move(words),
                                           .callback = IfConfirmed([event] { EventManager::TriggerEvent(event); }),
                                           .boxType = BoxType::TwoButtom});
  return question.Get();
}
}

// Not checked for null: this module must sit somewhere below a BattlePanelNormal.
BattlePanelNormal& BattleControlPanel::battlePanel() const { return *node.GetAbove<BattlePanelNormal>(); }

void BattleControlPanel::DropQuestion() {
  if (question) question->ClickClose();
}

void BattleControlPanel::Refresh() {
  RefreshAutoButton();
  RefreshHpBarSwitch();
  RefreshSkipButton();
  RefreshExitButton();
}

BattleControlPanel::AutoButtonStyle BattleControlPanel::GetCurAutoButtonStyle() {
  using enum AutoButtonStyle;
  // Indexed by the value of FightSpeedType: slots 0 to 2 are x1, x2 and chess, 3 to 5 have no
  // style, 6 to 8 are x4, x8 and x15. The index is not checked, so a new speed type needs its slot
  // here.
  static constexpr AutoButtonStyle bySpeed[] = {AUTO_X_1, AUTO_X_2, AUTO_CHESS, None,     None,
                                                None,     AUTO_X_4, AUTO_X_8,   AUTO_X_15};
  const BattleViewCtrl* battle = CurrentBattle();
  // None therefore means either that the player fights by hand or that the speed has no style.
  return battle && battle->IsAuto() ? bySpeed[std::to_underlying(battle->GetFightSpeedType())] : None;
}

void BattleControlPanel::RefreshAutoButton() {
  const AutoButtonStyle style = GetCurAutoButtonStyle();
  // Offered only as a step up from x1 or x2; once x4 runs, the button goes.
  x4Button.SetActive(style == AutoButtonStyle::AUTO_X_1 || style == AutoButtonStyle::AUTO_X_2);
  // Relies on the order of AutoButtonStyle. It also keeps the index into speeds below within its
  // five entries.
  if (style > AutoButtonStyle::AUTO_X_4) return;  // the developers' speeds
  const bool isAuto = style != AutoButtonStyle::None, mayBeAuto = IsFeatureOpen("AutoFight");
  const bool isQuickLadder = BattleManager::Instance().IsLadderFight() && TableConfig::LadderFightSpeedSwitch > 0;
  // The entries follow AutoButtonStyle from None to AUTO_X_4. On a quick ladder normal speed is
  // already 2, so AUTO_X_1 reads "x2" there and "x1" elsewhere.
  const float usual = isQuickLadder ? 2 : 1, speeds[] = {usual, usual, 2, TableConfig::AutoChessFightSpeed, 4};

  // Three pictures: by itself, by hand, and by hand greyed while the feature is still closed.
  autoButtonImage = isAuto ? "UI_battle_zi_zidong" : mayBeAuto ? "UI_battle_zi_shoudong" : "UI_battle_zi_shoudong_hui";
  autoLabel = isAuto ? T("Battle_Auto") : T("Battle_Manual");
  fightSpeedLabel = fmt::format("x{}", speeds[std::to_underlying(style)]);
  // By hand the speed is worth showing only on a quick ladder, where it is not x1.
  fightSpeedLabel.SetActive(isAuto || (mayBeAuto && isQuickLadder));
}

// By hand, by itself, by itself at double speed, and by hand again. A replay has only the two speeds.
void BattleControlPanel::OnAutoButtonClick() {
  if (!CurrentBattle()) return;
  if (CurrentBattle()->IsGuided()) return Tip(T("Battle_LessonByHand"));
  const int decides = CurrentBattle()->GetSetAutoType();
  // The captain's choice cannot be changed here, so the press passes without a word.
  if (decides == ByTheCaptain) return;
  switch (GetCurAutoButtonStyle()) {
    case AutoButtonStyle::None:
      // A replay has no fighting by hand to leave, so the button is merely redrawn.
      if (decides == InReplay) return RefreshAutoButton();
      return IsFeatureOpen("AutoFight") ? RequestAutoState(1) : Tip(T("autoFightLevelLimitTip"));
    case AutoButtonStyle::AUTO_X_1:
      // Under a captain the cycle has just two steps, 1 and 0, without double speed.
      if (decides == UnderCaptain) return RequestAutoState(0);
      if (IsFeatureOpen("DoubleSpeed")) return RequestAutoState(2);
      // With double speed still closed the cycle skips it: back to fighting by hand, and the tip
      // says why.
      RequestAutoState(0);
      return Tip(T("doubleSpeedLevelLimitTip"));
    case AutoButtonStyle::AUTO_X_2:
    // From a faster speed a replay drops to normal speed, a live battle to fighting by hand.
    case AutoButtonStyle::AUTO_X_4: return RequestAutoState(decides == InReplay ? 1 : 0);
    default: return;
  }
}

void BattleControlPanel::OnX4ButtonClick() {
  if (!CurrentBattle() || !CurrentBattle()->IsAuto()) return;
  // Sets the speed itself instead of asking for an auto state, as the states 0 to 2 have none for
  // x4.
  EventManager::TriggerEvent(CommonEvent::ON_FIGHT_SPEED_SET, FightSpeedType::X4);
  BattleViewManager::Instance().RecordFightAutoType();
}

void BattleControlPanel::RefreshHpBarSwitch() {
  const bool isAlways = BattleViewCtrl::isHpbarAlwaysShow();
  hpBarSwitchImage = isAlways ? "UI_battle_button_kejian" : "UI_battle_button_bukejian";
  // Drawing the button also applies the setting to the bars, so whoever changes it elsewhere must
  // call this method.
  battlePanel().hpBarPanel->ShowAllHpBarsSwitch(isAlways);
}

void BattleControlPanel::OnHpBarSwitchToggle() {
  BattleViewCtrl::ToggleHpBarAlwaysShow(!BattleViewCtrl::isHpbarAlwaysShow());
  RefreshHpBarSwitch();
}

float BattleControlPanel::SkipLock(const BattleViewCtrl& battle) {
  // By rounds the lock is all or nothing: with a value of 3, round 2 gives 1 and round 3 gives 0.
  if (battle.skipType == FightSkipType::CalcByRound) return battle.roundNum >= battle.skipArgsValue ? 0 : 1;
  // Stays fully locked while skipping is not offered or the fight has not begun.
  if (battle.skipType == FightSkipType::None || battle.fightBeginTime <= 0) return 1;
  const double elapsed = TheClock().time - battle.fightBeginTime;
  // Falls evenly with time: with a wait of 10 seconds, 4 elapsed leave 0.6. A wait of 0 takes the
  // first branch and so never becomes the divisor.
  return elapsed >= battle.skipArgsValue ? 0 : Clamp01(static_cast<float>(1 - elapsed / battle.skipArgsValue));
}

void BattleControlPanel::RefreshSkipButton() {
  const BattleViewCtrl* battle = CurrentBattle();
  const bool isOffered = battle && battle->skipType != FightSkipType::None && battle->IsCanSkip();
  skipButton.SetActive(isOffered);
  if (!isOffered) return;
  const float lock = SkipLock(*battle);
  skipButtonMask.SetActive(lock > 0);
  skipButtonMask->SetFill(lock);
  // The exchange stores the new state and yields the old one, so the picture changes only when the
  // two differ. Before the first drawing the optional is empty and equals neither true nor false,
  // which forces that first picture.
  if (std::exchange(isSkipButtonValid, lock <= 0) == (lock <= 0)) return;
  skipButtonImage = lock <= 0 ? "UI_battle_button_skip" : "UI_battle_button_hui";
}

void BattleControlPanel::OnSkipButtonClick() {
  const BattleViewCtrl* battle = CurrentBattle();
  if (!battle || !battle->IsCanSkip()) return;
  if (SkipLock(*battle) > 0) {
    // Only the wait for a round is explained in words; a timed wait can be read from the shrinking
    // mask.
    if (battle->skipType == FightSkipType::CalcByRound) Tip(T("SkipFightLimitTip", battle->skipArgsValue));
  } else if (battle->IsReplay()) {
    // A replay is skipped at once, without question, price or count.
    EventManager::TriggerEvent(CommonEvent::ON_FIGHT_SKIP_REQUEST);
  } else if (battle->GetFightType() == FightType::KRAHangUp) {
    AskBeforeRaising(CommonEvent::ON_FIGHT_SKIP_REQUEST, T("Tip"), T("SeaHangSkipFight"));
  } else {
    AskToPayForSkip();
  }
}

void BattleControlPanel::AskToPayForSkip() {
  // With 3 skips allowed and 1 used, 2 remain; the number also appears in the questions below.
  const int remaining = BattleManager::Instance().skipFightMaxTime - BattleManager::Instance().skipFightTime;
  if (remaining <= 0) return Tip(T("fight_skip_tip_02"));
  msg::ItemBase cost;
  // The price is written as type, id and count, so "1,2,50" means 50 of item 2 of type 1.
  if (const auto parts = text::Split(TableConfig::skipFightCost, ","); parts.size() == 3) {
    const auto type = text::Parse<int>(parts[0]), id = text::Parse<int>(parts[1]), count = text::Parse<int>(parts[2]);
    // A part that is no number ends the matter here, so a misspelt price never turns into a free
    // skip.
    if (!type || !id || !count) return;
    cost.type = *type, cost.id = *id, cost.num = *count;
    if (CommonMethod::GetItemNumByItemBase(cost) < cost.num) return Tip(T("fight_skip_tip_03"));
  }
  constexpr auto request = CommonEvent::ON_FIGHT_SKIP_REQUEST;
  if (cost.num == 0) return void(AskBeforeRaising(request, T("Tip"), T("fight_skip_free", remaining)));
  // The icon can be set only on the box type asked for by name. If the cast yields null, the
  // question is left without an icon.
  auto* box = dynamic_cast<MessageBoxWindowWithIcon*>(
      AskBeforeRaising(request, T("Tip"), T("fight_skip_tip_01", cost.num, remaining),
                       MessageBoxManager::MessageBoxType::MessageBoxWindowWithIcon));
  if (!box) return;
  const auto icon = CommonMethod::IconParse(cost.id, cost.type);
  box->SetTexture(icon.type, std::string(icon.iconName));
  box->SetTextureSize(96, 96);
  box->SetTexutrePos(-105, 72);
}

void BattleControlPanel::ShowSkipTip() {
  skipTip.SetActive(true);
  Component& timer = battlePanel();  // this module's own calls end whenever it is shown
  // A second tip restarts the wait: shown at 0 and again at 3 seconds, it hides at 8 and not at 5.
  timer.CancelCall({this, &BattleControlPanel::HideSkipTip});
  timer.CallLater(5, {this, &BattleControlPanel::HideSkipTip});
}

void BattleControlPanel::RefreshExitButton() {
  const bool mayExit = CurrentBattle() && CurrentBattle()->IsCanExit();
  // Leaving a replay looks like skipping it, except for a Challenge, which keeps the usual exit
  // picture.
  if (BattleViewCtrl::IsReplay() && BattleViewCtrl::GetFightType() != FightType::Challenge) {
    exitButtonImage = mayExit ? "UI_battle_button_skip" : "UI_battle_button_hui";
  } else {
    exitButtonImage = mayExit ? "UI_zhujiemian_btn_taopao" : "UI_zhujiemian_btn_taopao_hui";
  }
}

void BattleControlPanel::OnExitButtonClick() {
  // Once the battle is over this button does nothing; AskToExit has no such test itself.
  if (CurrentBattle() && !CurrentBattle()->isBattleOver) AskToExit();
}

void BattleControlPanel::AskToExit() {
  constexpr auto exit = CommonEvent::ON_FIGHT_EXIT_REQUEST;
  const BattleViewCtrl* battle = CurrentBattle();
  // Checked here as well, because BattleConfigPanel calls this directly.
  if (!battle || !battle->IsCanExit()) return;
  const bool isLadder = battle->GetFightType() == FightType::LadderCompetition;
  // Whoever merely watches has nothing to lose, so a replay or a watched ladder fight is left at
  // once.
  if (battle->IsReplay() || (isLadder && battle->isSelfWatcher)) {
    EventManager::TriggerEvent(exit);
  } else if (isLadder) {
    AskBeforeRaising(exit, T("ExitBattleTitle"), T("LadderExitBattleTip"));
  } else {
    // The event is the same in each case; only the warning differs by fight type.
    const bool isBloody = battle->GetFightType() == FightType::BloodyFight;
    AskBeforeRaising(exit, T("Battle_Exit_Title"), isBloody ? T("BF_ExitBattle") : T("Battle_Exit_Warning"));
  }
}

void BattleControlPanel::OnChatButtonClick() {
  // Quick talk goes first, so that it does not stay open beside the full chat page.
  battlePanel().CloseQuickTalk();
  PageManager::Instance().ShowUI();
  OpenPageFor(*this, "UIChannelPage");
}

void BattleControlPanel::OnConfigButtonClick() { battlePanel().ShowConfigPanel(); }
