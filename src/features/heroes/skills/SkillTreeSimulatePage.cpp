/*
 * Lets the player try out skill levels on a SkillTreeSimulateData while the hero stays untouched.
 * DoOpen picks the plan and subscribes to the change events; each event leads to Refresh, which
 * redraws points, tree and detail panel from the plan. Applying and closing both end in Leave,
 * which shrinks the body, sends the level changes if it was told to, and closes the page. heroData
 * and simulateData are set in DoOpen, and Refresh relies on both.
 */
#include "features/heroes/skills/SkillTreeSimulatePage.h"

#include "data/items/ItemLooks.h"
#include "data/player/PlayerRoleData.h"
#include "features/heroes/Events.h"
#include "features/heroes/skills/ResetSkills.h"
#include "features/heroes/skills/SaveSimulateSkillTree.h"
#include "features/heroes/skills/SkillPrice.h"
#include "framework/events/EventManager.h"
#include "network/Talk.h"
#include "ui/boxes/Confirm.h"
#include "ui/boxes/MessageBoxWindowWithIcon.h"
#include "ui/effects/FightPowerEffectManager.h"
#include "ui/GlobalLazyMessageManager.h"
#include "ui/MessageBoxManager.h"
#include "ui/tweens/UGUITweens.h"

static PageClass<SkillTreeSimulatePage> skillTreeSimulatePageEntry{"SkillTreeSimulatePage", FullPage};

void SkillTreeSimulatePage::DoOpen() {
  QXPage::DoOpen();
  FightPowerEffectManager::Instance().SetEnablePlay(false);
  On(CommonEvent::ON_SKILL_SIMULATE_ACTIVE, &SkillTreeSimulatePage::OnSkillChange);
  On(CommonEvent::ON_SKILL_SIMULATE_CHANGE, &SkillTreeSimulatePage::OnSkillChange);
  On(&SkillTreeSimulatePage::OnReset);
  // The parameter is either a plan, which brings its own hero, or the id of a hero to look up.
  const auto plan = Params().GetOr(std::shared_ptr<SkillTreeSimulateData>());  // it comes back
  const auto hero = plan ? plan->originHero : Role().GetHeroData(Param<int>());
  if (!hero) return Close();
  // A plan handed in wins. Otherwise the page goes on with the plan it still holds, and makes a
  // new one only for another hero or when it has none.
  if (plan) {
    simulateData = plan;
  } else if (hero != heroData || !simulateData) {
    simulateData = std::make_shared<SkillTreeSimulateData>(hero);
  }
  heroData = hero;
  // Puts the plan in the place of the hero id, so that a later DoOpen with these parameters goes
  // on with the same levels.
  SetParams(simulateData);
  // Leave shrinks the body to 0.8, and a page that is opened again would stay that small.
  body->SetLocalScale(Vec3::one);
  heroName = hero->GetHeroName();
  bindCoinLabel->SetHeroData(hero);
  // Has to be set before Refresh, because the tree hands onSelect to its nodes while it builds
  // them.
  tree->onSelect = {this, &SkillTreeSimulatePage::SelectSkill};
  Refresh(nullptr);
  tree->ScrollToTop();
}

void SkillTreeSimulatePage::DoClose(bool immediately) {
  FightPowerEffectManager::Instance().SetEnablePlay(true);
  QXPage::DoClose(immediately);
}

void SkillTreeSimulatePage::NotifyCoverPageRemove() {
  QXPage::NotifyCoverPageRemove();
  // There is no plan if DoOpen never found a hero, and Refresh would dereference null.
  if (simulateData) Refresh(nullptr);
}

// The hero has unlearned all; the plan stays.
void SkillTreeSimulatePage::OnReset(const msg::SCHeroSkillReset& reply) {
  if (!heroData || reply.heroGuid != heroData->heroGuid) return;
  Tip(T(reply.result == 0 ? "skillResetDone" : "skillResetFail"));
  if (reply.result == 0) Refresh(nullptr);
}

void SkillTreeSimulatePage::Refresh(const std::shared_ptr<SkillData>& skill) {
  // Comes first, since the label below and canLevel both read the skillPoint that this may raise.
  simulateData->TakeUpGains();
  skillPointText = simulateData->skillPoint;
  // The hero gives tiers and promotion; the skills are then replaced by the plan's copies, and the
  // price is measured against the plan's points instead of the hero's coins and points.
  SkillTreeSource plan = SkillTreeSource::Own(heroData);
  plan.skills = simulateData->GetSimulateSkills();
  // For a skill at level 2 whose next level costs 3 points, this asks whether level 3 may be set
  // and whether at least 3 points are left.
  plan.canLevel = [data = simulateData](const SkillData& each) {
    return data->SkillCanSetThisLevel(each.skillId, each.level + 1) && data->skillPoint >= each.levelUpCostSkillPoint;
  };
  tree->Show(std::move(plan));
  SelectSkill(skill);
}

void SkillTreeSimulatePage::SelectSkill(std::shared_ptr<SkillData> skill) {
  // The tree goes first, because the next call moves skill away.
  tree->RefreshSelectSignal(skill);
  detailPanel->Show(std::move(skill), simulateData);
}

void SkillTreeSimulatePage::OnSkillChange(const std::shared_ptr<SkillData>& skill) {
  if (!skill || !simulateData) return;
  // Has to precede the effect: a tree that is rebuilt stops whatever runs on it.
  Refresh(skill);
  auto* item = skill->level == 1 ? tree->NodeOf(*skill) : nullptr;
  if (item) tree->Run(tree->PlayUnlockEffect(*item));
}

Routine SkillTreeSimulatePage::AskToReset() {
  if (!co_await Confirm(
          MessageBox{.title = T("Tip"), .content = T("SkillSimulateReset"), .boxType = BoxType::TwoButtom}))
    co_return;
  simulateData->ResetSimulateSkill();
  Refresh(nullptr);
  tree->ScrollToTop();
}

// Unlearning something takes what a reset takes.
void SkillTreeSimulatePage::OnClickApplication() {
  using Box = MessageBoxManager::MessageBoxType;
  constexpr int freshStart = 214008;
  if (simulateData->JudgeSkillTreeNotDifferent())
    return GlobalLazyMessageManager::Instance().CreateGlobalPopTip("SimulateSkillTressNotDifferent");
  // Decides both the text and the kind of box.
  const bool isPaid = simulateData->JudgeChangeNeedItem();
  auto* box = MessageBoxManager::CreateMessageBox(
      {.name = isPaid ? Box::MessageBoxWindowWithIcon : Box::MessageBox,
       .title = T("Tip"),
       .content = isPaid ? T("SkillSimulateApply", 1) : T("SkillSimulateApplyNoCost"),
       .callback = IfConfirmed([self = Handle(this)] { self->Run(self->Leave(true)); }),
       .boxType = BoxType::TwoButtom});
  // The plain box fails this cast and is finished; only the box with an icon needs the picture set
  // below.
  auto* paid = dynamic_cast<MessageBoxWindowWithIcon*>(box);
  if (!paid) return;
  const auto icon = CommonMethod::IconParse(freshStart, msg::ItemBaseType::ITEM);
  paid->SetTexture(icon.type, std::string(icon.iconName));
  paid->SetTextureSize(96, 96);
  paid->SetTexutrePos(40, -30);
}

Routine SkillTreeSimulatePage::AskToKeep() {
  // The question is put only if the plan differs from the kept one. A refusal just skips the
  // saving; the page leaves either way.
  if (simulateData && simulateData->JudgeSkillChangeDifference() &&
      co_await Confirm(MessageBox{.title = T("Tip"), .content = T("SkillSimulateKeep"), .boxType = BoxType::TwoButtom}))
    SaveSimulateSkillTree::SaveSimulateData(heroData->heroId, simulateData->GetSimulateSkills());
  co_await Leave(false);
}

Routine SkillTreeSimulatePage::Leave(bool applies) {
  constexpr float secondsToShrink = 0.15f;
  // The message below is not sent until the shrinking has ended.
  co_await UGUITweenScale::Begin(*body, secondsToShrink, {0.8f, 0.8f, 1}).Ended();
  if (applies) {
    SaveSimulateSkillTree::SaveSimulateData(heroData->heroId,
                                            simulateData->GetSimulateSkills());  // until it is granted
    Tell(msg::CSHeroSkillBatchLevelUp{.heroGuid = heroData->heroGuid, .levelUps = simulateData->GetLevelChange()});
  }
  Close();
}

// As on the hero's skill tab.

void SkillTreeSimulatePage::OnSkilllResetButtonClick() {
  if (heroData) Run(ResetSkills(heroData));
}

void SkillTreeSimulatePage::OnAddSkillPointButtonClick() {
  if (heroData) OpenPage("SkillPointAddPage", heroData->heroId);
}

void SkillTreeSimulatePage::OnBuffDescButtonClick() { OpenPage("BuffDescPage"); }
