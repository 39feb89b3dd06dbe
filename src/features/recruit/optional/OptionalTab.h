/*
 * Declares the tab of a pool where one id serves both the choice and the recruiting. The selection
 * callbacks and the pool data write the group id, and Guid passes it on with each recruit. Both
 * recruit buttons first go through a check for a chosen group.
 */
#pragma once
#include "features/recruit/pools/RecruitTab.h"
#include "features/recruit/RecruitPreviewPage.h"
#include "ui/effects/EffectLoader.h"
#include "ui/texts/TimeLeftLabel.h"

namespace msg {
struct OptionalRecruitItem;
}

// The optional pool favours one of several groups of heroes, which the player chooses first and may choose anew a few
// times.
class OptionalTab : public RecruitTab {
 public:
  OptionalTab() : RecruitTab(msg::RecruitType::OPTIONALRECRUIT) {}
  void OnCreate() override;
  void SetRecruitInfo(const RecruitPool& info) override;
  void OnClickOnceRecruit() override { RecruitFromGroup(msg::RecruitMode::ONE); }
  void OnClickTenRecruit() override { RecruitFromGroup(msg::RecruitMode::TEN); }

 private:
  bool HasChosenGroup() const;
  // Returns whether the pool is over and shows the tip if it is, so callers need no message of
  // their own.
  bool TellIfEnded() const;
  bool MayRecruit() override { return !TellIfEnded(); }
  // May be a group merely looked at, but RecruitFromGroup lets no recruit start before one is
  // chosen.
  int64_t Guid() const override { return curActivityAwardId; }
  void RecruitFromGroup(int mode);

  void ShowHeroSelectPage();
  void OpenSelection();
  void ChangeCurHeroGroupId(int64_t groupId);
  void ConfirmSelectHeroGroup();
  void OnClickResetHeroGroup();
  Routine ResetAfterQuestion();
  void OnSelectHeroGroupSuccessfully(const RecruitPool& info);
  void OnResetHeroGroupSuccessfully(const RecruitPool& info);

  Ui<TimeLeftLabel> remainTime{this, "remainTime"};
  Ui<Node> heroGroupPreviewPanel{this, "heroGroupPreviewPanel"}, selectHeroGroupTip{this, "selectHeroGroupTip"};
  Cell<PreviewCell> previewItem{this, "previewItem"};
  Ui<EffectLoader> titleParticleRoot{this, "titleParticleRoot"};
  Ui<Button> selectBtn{this, "selectBtn", &OptionalTab::ShowHeroSelectPage};
  Ui<Button> resetBtn{this, "resetBtn", &OptionalTab::OnClickResetHeroGroup};

  // Null when the pool carries no optional data, which TellIfEnded treats as ended.
  msg::Ref<msg::OptionalRecruitItem> option;
  int64_t curActivityAwardId = 0;  // the chosen group, or the one that the player looks at
  // Cleared when the selection opens by itself or after a reset reply, and never set again.
  bool isFirstTimeOpen = true;
};
