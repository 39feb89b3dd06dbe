/*
 * Shows the way to the next star and starts each step. Init fills progress and cost at once, while
 * PlayLevelUpAnim does so in stages around an effect. Step only sends the request;
 * URHeroIntensifyTab takes the reply and calls one of those two if a star is still ahead, and
 * UpdateItemCost then decides whether the button works again.
 */
#include "features/heroes/intensify/URStarLevelPanel.h"

#include "data/items/ItemLooks.h"
#include "data/player/StaticData.h"
#include "engine/nodes/ShownMeanwhile.h"
#include "features/heroes/intensify/UIActivatePreviewPage.h"
#include "queries/URHeroIntensifyBlo.h"
#include "ui/effects/UIEffectManager.h"

static Class<URStarLevelPanel> urStarLevelPanelEntry{"URStarLevelPanel"};

void URStarLevelPanel::Init(const URHeroIntensifyInfo& info) {
  // A celebration still waiting in one of its pauses would otherwise write its older info over
  // this one.
  StopAll();
  heroID = info.heroID;
  heroGUID = info.heroGuid;
  maskObj.SetActive(false);
  ShowProgress(info);
  UpdateItemCost(info);
}

void URStarLevelPanel::PlayLevelUpAnim(const URHeroIntensifyInfo& info) {
  StopAll();
  Run(Celebrate(info));
}

// The info is taken by value because the routine goes on after its pauses, when the caller's
// object may be gone.
Routine URStarLevelPanel::Celebrate(URHeroIntensifyInfo info) {
  constexpr float secondsToGlow = 0.8f, secondsToRead = 0.6f;
  // cover stays in scope through both pauses, until the routine ends.
  const ShownMeanwhile cover(*maskObj);
  UIEffectManager::PlayEffectImmediate(UIEffectResId::EffectId_Promote_Star, EffectPoint);
  co_await Seconds(secondsToGlow);
  ShowProgress(info);
  co_await Seconds(secondsToRead);
  UpdateItemCost(info);
}

void URStarLevelPanel::ShowProgress(const URHeroIntensifyInfo& info) {
  const int phases = URHeroIntensifyBlo::GetURHeroPhaseCountByStar(info.heroID, info.star);
  curStar = info.star;
  nextStar = info.star + 1;
  phaseBar = Ratio(info.phase, phases);
  phaseText = T("UR_Intensify_Phase", info.phase, phases);
  PropItem.Show(info.heroProps, [](URActivePropItem& row, const URHeroPropData& gain) {
    // This must come first, since the Init with one argument reads propType to know which property
    // to show.
    row.propType = gain.heroProp;
    row.Init(gain.propNum);
  });
  UpdataSkill(info);
}

void URStarLevelPanel::UpdataSkill(const URHeroIntensifyInfo& info) {
  const auto next = URHeroIntensifyBlo::GetURHeroShowSkillType(info.heroID, info.star);
  urStarTips = next ? T("UR_Intensify_Text_3", next->Star) : T("UR_Intensify_Text_2");
  // The button to the full skill list appears just when next is empty; the skill cells then get an
  // empty list, so none of an earlier star remain.
  urStarBtn.SetActive(!next);
  urStarPageSkillItem.Show(next ? next->SkillDatas : std::vector<URHeroShowSkillData>(),
                           [](URStarPageSkillItem& item, const URHeroShowSkillData& skill) {
                             item.Init(skill.heroSkillData, skill.SkillType);
                           });
}

void URStarLevelPanel::UpdateItemCost(const URHeroIntensifyInfo& info) {
  const auto [items, coins] = URHeroIntensifyBlo::GetHeroToNextPhaseItemCost(info.heroID, info.star, info.phase);
  const bool hasCoins = coins && Root().GetItemCountById(coins->id, coins->type) >= coins->num;
  // Coins set the start and an item can only turn it to false: enough coins but 3 of 5 needed
  // items leave the button off. Without a coin price it is off from the start.
  bool isCovered = hasCoins;
  useItemIcon.Show(items, [&](CommonIcon& icon, const auto& price) {
    const int64_t have = Root().GetItemCountById(price->id, price->type);
    isCovered = isCovered && have >= price->num;
    icon.Refresh(*price, price->num, true);
    icon.SetNumStytle(have, price->num);
  });
  money.SetActive(static_cast<bool>(coins));
  if (coins) money->SetData(*coins, coins->num);
  // Only missing coins are named here; for items, the icon gets the numbers held and needed.
  lackText = coins && !hasCoins ? T("res_num_less", CommonMethod::GetCommonName(coins->id, coins->type)) : "";
  levelUpBtn->SetInteractable(isCovered);
}

// The tab shows what came of it, and whether there can be another step.
Routine URStarLevelPanel::Step() {
  // Off before the wait begins, so a second press cannot send another request meanwhile.
  levelUpBtn->SetInteractable(false);
  // After a success the button stays off until UpdateItemCost has counted what is left; a failure
  // changes nothing, so it comes back at once.
  if (!co_await Ask(msg::CSURHeroIntensifyUpgrade{.heroGuid = heroGUID})) levelUpBtn->SetInteractable(true);
}

void URStarLevelPanel::OnClickSkillTipsBtn() {
  OpenPage<UIActivatePreviewPage>(URHeroIntensifyBlo::GetURHeroAllShowSkill(heroID));
}
