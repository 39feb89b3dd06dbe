/*
 * Runs the optional pool, in which a group of heroes must be chosen before recruiting.
 * SetRecruitInfo takes in the pool, draws the chosen heroes or the hint to choose, and may open
 * the selection page by itself. That page reports the group looked at and then the confirmation,
 * which goes to the server through the manager. The server's answers return as events and lead
 * back to SetRecruitInfo, so the display follows the reply and not the click.
 */
#include "features/recruit/optional/OptionalTab.h"

#include "features/guide/GuideManagerBase.h"
#include "features/recruit/Events.h"
#include "features/recruit/optional/SSRHeroSelectPage.h"
#include "features/recruit/RecruitUtility.h"
#include "features/recruit/scene/RecruitScene.h"
#include "framework/events/EventManager.h"
#include "protocol/recruit.h"
#include "ui/effects/UIEffectResId.h"
#include "ui/pages/OpenPageFor.h"

void OptionalTab::OnCreate() {
  On(CommonEvent::RECRUIT_OPTIONAL_RESET, &OptionalTab::OnResetHeroGroupSuccessfully);
  On(CommonEvent::RECRUIT_OPTIONAL_SELECT, &OptionalTab::OnSelectHeroGroupSuccessfully);
}

bool OptionalTab::HasChosenGroup() const {
  return option && RecruitManager::Instance().GetCurOptionalRecruitActivityId() != 0;
}

void OptionalTab::SetRecruitInfo(const RecruitPool& info) {
  option = info ? info->optionItem : nullptr;
  if (!option) return;
  auto heroes = RecruitManager::Instance().GetOptionalRecruitUpHeroIds();
  // With no group chosen yet the id is zero, and the group the player last looked at is kept.
  if (const int64_t chosen = RecruitManager::Instance().GetCurOptionalRecruitActivityId()) curActivityAwardId = chosen;
  const bool isChosen = HasChosenGroup() && !heroes.empty();
  heroGroupPreviewPanel->SetActive(isChosen);
  selectHeroGroupTip->SetActive(!isChosen);
  if (auto* scene = RecruitScene::Instance()) {
    if (isChosen) {
      scene->SetHeroPreview(heroes);
    } else {
      scene->SetHeroPreview(info->rewardsShow);
    }
  }
  // The scene above has been given all the heroes; the panel shows at most two. With fewer,
  // nothing is added.
  heroes.resize(std::min<size_t>(heroes.size(), 2));
  previewItem.Show(heroes, [](PreviewCell& cell, int hero) { cell.SetData(hero, false); });
  remainTime->CountTo(option->endTime, &RecruitUtility::TimeLeftText);
  titleParticleRoot->SwitchEffect(UIEffectResId::EffectId_ZiXuanZhaoMu_BiaoTi, true);
  titleParticleRoot->Show();
  RecruitTab::SetRecruitInfo(info);

  // The selection opens by itself once at most, and only if a choice is still open to the player.
  const bool isDue = isFirstTimeOpen && !isChosen && !RecruitUtility::HasEnded(option->endTime);
  // A running guide only puts this off: the flag stays set, so a later call can still open the
  // page.
  if (!isDue || GuideManagerBase::Running()) return;
  isFirstTimeOpen = false;
  OpenSelection();
}

bool OptionalTab::TellIfEnded() const {
  const bool hasEnded = !option || RecruitUtility::HasEnded(option->endTime);
  if (hasEnded) Tip(T("Activity_End"));
  return hasEnded;
}

void OptionalTab::RecruitFromGroup(int mode) {
  // Without a chosen group, either recruit button leads to the choice instead.
  if (HasChosenGroup()) return Recruit(mode);
  ShowHeroSelectPage();
}

// --- the choice

void OptionalTab::ShowHeroSelectPage() {
  if (TellIfEnded()) return;
  if (HasChosenGroup()) {
    Tip(T("Optional_Recruit_Hero_Selected"));
  } else {
    OpenSelection();
  }
}

void OptionalTab::OpenSelection() {
  OpenPageFor<SSRHeroSelectPage>(*this, {.heroGroup = option->groups,
                                         .onClickHeroCellCallBack = {this, &OptionalTab::ChangeCurHeroGroupId},
                                         .onClickConfirmBtnCallBack = {this, &OptionalTab::ConfirmSelectHeroGroup}});
}

void OptionalTab::ChangeCurHeroGroupId(int64_t groupId) {
  // Ids of zero or below are ignored, so the last valid group stays selected.
  if (groupId > 0) curActivityAwardId = groupId;
}

void OptionalTab::ConfirmSelectHeroGroup() {
  // The end is checked again here, since the pool may run out while the selection page is open.
  if (!TellIfEnded()) RecruitManager::SelectOptionalRecruitHeroGroup(curActivityAwardId);
}

void OptionalTab::OnSelectHeroGroupSuccessfully(const RecruitPool& info) {
  if (PageManager::Instance().IsOpen("SSRHeroSelectPage")) ClosePage("SSRHeroSelectPage");
  if (IsActive()) SetRecruitInfo(info);  // a late reply must not take the buttons of another pool
}

void OptionalTab::OnClickResetHeroGroup() {
  if (TellIfEnded()) return;
  if (option->resetLeftTimes <= 0) {
    Tip(T("Optional_Recruit_No_Reset_Times"));
  } else {
    // The question is asked only while resets are left.
    Run(ResetAfterQuestion());
  }
}

Routine OptionalTab::ResetAfterQuestion() {
  if (co_await Confirm({.title = T("Tip"),
                        .content = T("OptionalRecruitResetHint", option->resetLeftTimes, option->resetTotalTimes),
                        .boxType = BoxType::TwoButtom}))
    RecruitManager::ResetOptionalRecruitHeroGroup();
}

void OptionalTab::OnResetHeroGroupSuccessfully(const RecruitPool& info) {
  if (!IsActive()) return;
  // Cleared before the redraw, or SetRecruitInfo could open the selection page and the last line
  // would open it a second time.
  isFirstTimeOpen = false;
  SetRecruitInfo(info);
  // After a reset the player goes straight on to a new choice, even if the page has opened by
  // itself before.
  if (option && !HasChosenGroup() && !RecruitUtility::HasEnded(option->endTime)) OpenSelection();
}
