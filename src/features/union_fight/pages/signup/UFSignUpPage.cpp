/*
 * Shows whether the union and the player are signed up, and turns presses into requests. Replies
 * set everything: their handlers store the flags and redraw, while the press handlers only send,
 * so a press by itself changes no flag. The stored flags decide what the next press asks for and
 * which way the join routine goes.
 */
#include "features/union_fight/pages/signup/UFSignUpPage.h"

#include "features/union_fight/pages/formation/UFFormationPage.h"
#include "ui/GlobalLazyMessageManager.h"

static PageClass<UFSignUpPage> ufSignUpPageEntry{"UFSignUpPage", PopUp};

void UFSignUpPage::DoOpen() {
  QXPage::DoOpen();
  On(&UFSignUpPage::ShowStates);
  On(&UFSignUpPage::ShowUnion);
  On(&UFSignUpPage::ShowPlayer);
  Ask(msg::CSUSFActivityApplyInfo{});
  // The first tab is chosen in code, not by a press, so the handler is called directly and marks
  // the tab itself.
  OnTabClick(Param<int>());
}

void UFSignUpPage::OnTabClick(int type) {
  const bool isUnion = type == 0;
  tabs[isUnion ? 0 : 1].SetQuiet(true);
  unionContent.SetActive(isUnion);
  personContent.SetActive(!isUnion);
}

// What the server says.

static void TellChange(bool was, bool is, const char* on, const char* off) {
  // Equal values give no tip, so a reply that leaves the setting alone is silent.
  if (was != is) GlobalLazyMessageManager::Instance().CreateGlobalPopTip(is ? on : off);
}

void UFSignUpPage::ShowStates(const msg::SCUSFActivityApplyInfo& info) {
  isUnionSigned = info.unionApplyState == 1;
  isUnionAutoApply = info.unionAutoApply == 1;
  isPersonAutoApply = info.playerAutoJoin == 1;
  SetUnionState(isUnionSigned);
  SetPlayerState(info.playerJoinState == 1);
  SetToggle(true, isUnionAutoApply);
  SetToggle(false, isPersonAutoApply);
}

void UFSignUpPage::ShowUnion(const msg::SCUSFUnionApply& reply) {
  // The exchange stores the new setting and hands back the old one, which the tip needs for its
  // comparison.
  const bool wasAuto = std::exchange(isUnionAutoApply, reply.unionAutoApply == 1);
  TellChange(wasAuto, isUnionAutoApply, "ufUnionAutoSignUp", "CancelUnionAutoSign");
  isUnionSigned = reply.unionApplyState == 1;
  SetUnionState(isUnionSigned);
  SetToggle(true, isUnionAutoApply);
}

void UFSignUpPage::ShowPlayer(const msg::SCUSFPlayerJoin& reply) {
  const bool wasAuto = std::exchange(isPersonAutoApply, reply.playerAutoJoin == 1);
  TellChange(wasAuto, isPersonAutoApply, "ufPersonAutoSignUp", "CancelSelfAutoSign");
  SetPlayerState(reply.playerJoinState == 1);
  SetToggle(false, isPersonAutoApply);
}

void UFSignUpPage::SetUnionState(bool isSign) {
  unionSigned.SetActive(isSign);
  unionSign.SetActive(!isSign);
}

void UFSignUpPage::SetPlayerState(bool isSign) {
  personSigned.SetActive(isSign);
  personSign.SetActive(!isSign);
}

void UFSignUpPage::SetToggle(bool isUnion, bool isAuto) { (isUnion ? unionAuto : personAuto)->SetQuiet(isAuto); }

// What the player asks for. The ticks wait for the server's word.

void UFSignUpPage::OnSeaFightApplyAuto() {
  // The tick goes back to the stored setting and the opposite is requested: with false stored, the
  // tick returns to false, true is sent, and the reply moves the tick.
  SetToggle(true, isUnionAutoApply);
  Ask(msg::CSUSFUnionAutoApply{.unionAutoApply = !isUnionAutoApply});
}

void UFSignUpPage::OnJoinSeaFightAuto() {
  SetToggle(false, isPersonAutoApply);
  Ask(msg::CSUSFPlayerAutoJoin{.playerAutoJoin = !isPersonAutoApply});
}

Routine UFSignUpPage::JoinSeaFight() {
  // While the union isn't signed up, a player without auto-join is offered that instead; one who
  // has it already goes on to the formation check.
  if (!isUnionSigned && !isPersonAutoApply) {
    const auto waits = Confirm({.title = T("Tip"), .content = T("ufsignupAfterUnion"), .boxType = BoxType::TwoButtom});
    if (co_await waits) OnJoinSeaFightAuto();
    co_return;
  }
  if (UFFormationData::Instance().haveFormation) {
    Ask(msg::CSUSFPlayerJoin{});
    co_return;
  }
  const auto setsOne = Confirm({.title = T("OpenUFFormation_Tips_Title"),
                                .content = T("OpenUFFormation_Tips_Content"),
                                .boxType = BoxType::TwoButtom});
  if (co_await setsOne) OnSetBattle();
}

void UFSignUpPage::OnSetBattle() { UFFormationPage::OpenIfShipsAreOpen(); }
