/*
 * Shows what a reset would leave of a hero and give back, and carries it out. SwitchHero stores
 * the hero, fills in its present state and starts the preview, which sends the reset request with
 * isPreView set. The button leads through ExpReturnCheck to Reset, which sends it with isPreView 0
 * and then shows the hero anew. Both routines wait for the server while curHero may change, so
 * each holds on to the hero it began with.
 */
#include "features/heroes/levels/ExpReturnTab.h"

#include "common/PageShortcuts.h"
#include "data/common/Qualities.h"
#include "data/heroes/HeroData.h"
#include "features/equipment/upgrade/ExpReturnCheck.h"
#include "features/heroes/UIFormationPage.h"
#include "features/rewards/GetPageParam.h"
#include "network/Talk.h"
#include "protocol/equipment.h"
#include "tables/ItemStrings.h"
#include "tables/TableConfig.h"
#include "ui/GlobalLazyMessageManager.h"
#include "ui/red_points/RedPointCheckMethod.h"
#include "ui/shared_pages/ExplainType.h"

static Class<ExpReturnTab> expReturnTabEntry{"ExpReturnTab"};

static constexpr int paidReset = 2;  // of the kinds that the server knows

void ExpReturnTab::OnShowTab() {
  UIFormationTab::OnShowTab();
  SwitchHero(ChosenHero());
}

void ExpReturnTab::SwitchHero(const std::shared_ptr<HeroData>& hero) {
  curHero = hero;
  if (!curHero) return;
  RefreshCurState();
  Run(PreviewExpReturn());
}

void ExpReturnTab::RefreshCurState() {
  heroName = curHero->GetHeroName();
  heroQuality = std::string(CommonMethod::HeroQualityToString(curHero->heroQuality));
  oriLvTxt = T("lv", curHero->level);
  // 12 points with 3 added read "12+3", without any added just "12".
  oriSkillPointTxt = curHero->addSkillPoint == 0 ? text::Of(curHero->skillPoint)
                                                 : fmt::format("{}+{}", curHero->skillPoint, curHero->addSkillPoint);
  for (int i = 0; i < oriStarImgs.Count(); ++i) oriStarImgs[i].SetActive(i < curHero->star);
  oriBreakTxt = fmt::format("+{}", curHero->breachLevel);
  oriIntermaciTxt = T("lv", curHero->intimacyLevel);
  superReternPercent = T("ResetPercent", TableConfig::HeroResetExpSuperRate);
}

// What a reset would give. A hero of level 1 has nothing to give back.
Routine ExpReturnTab::PreviewExpReturn() {
  const auto hero = curHero;
  const bool isNew = hero->level <= 1;
  cantResetObj.SetActive(isNew);
  actionPanel.SetActive(!isNew);
  // Emptied before asking, so that the figures of the hero shown before do not stand while the
  // answer is under way, or when none comes.
  RefreshAfterState(isNew ? hero->addSkillPoint : 0);
  RefreshCostAndRewardData({});
  if (isNew) co_return;
  const auto reply = co_await Ask(msg::CSResetHeroExp{.type = paidReset, .isPreView = 1, .heroGuid = hero->heroGuid});
  // An answer for a hero that has been left meanwhile is dropped.
  if (!reply || hero != curHero) co_return;
  RefreshAfterState(reply->skillPointAdd);
  RefreshCostAndRewardData(reply->items);
}

void ExpReturnTab::RefreshAfterState(int skillBookPoint) {
  afterSkillPointTxt = skillBookPoint == 0 ? "0" : fmt::format("0+{}", skillBookPoint);
}

void ExpReturnTab::RefreshCostAndRewardData(const std::vector<msg::Ref<msg::ItemBase>>& items) {
  itemIcon = CommonMethod::ParseItemBaseOne(TableConfig::HeroResetExpSuperCost);
  itemPrefab.Show(items, [](CommonIcon& icon, const auto& item) { icon.SetMain(*item); });
}

void ExpReturnTab::DetermExpReturn() {
  if (!curHero) return;
  if (curHero->level < TableConfig::HeroResetMinLevel) {
    return GlobalLazyMessageManager::Instance().CreateGlobalPopTip(
        T("ResetLvNotEnough", TableConfig::HeroResetMinLevel), TableType::TableTextFullContent);
  }
  ExpReturnCheck::StartCheck(*curHero, [self = Handle(this)] { self->Run(self->Reset()); });
}

Routine ExpReturnTab::Reset() {
  constexpr int resetParticle = 2056;
  const auto hero = curHero;
  const auto reply = co_await Ask(msg::CSResetHeroExp{.type = paidReset, .isPreView = 0, .heroGuid = hero->heroGuid});
  if (!reply) co_return;
  // Shows whichever hero is chosen by now; the equipment below belongs to `hero`, the one that was
  // reset.
  SwitchHero(curHero);  // as it is now
  if (auto* screen = Screen()) {
    screen->RefreshSelfPanelSlot();
    screen->PlayRenderModel(resetParticle, {0, -600, 1500}, {}, layers::UI);
  }
  // A hero without equipment sends no second request. The local equipment is cleared after the
  // server has agreed, and a refusal does not hold back the rewards.
  if (!hero->GetAllEquips().empty() && co_await Ask(msg::CSOneKeyOffEquip{.heroGuid = hero->heroGuid})) {
    hero->ResetEquips();
    RedPointCheckMethod::CheckHeroEquip();
  }
  co_await Seconds(1);
  // The rewards are those of the reset's own reply, not of the preview.
  OpenPage("GetPage", GetPageParam{.type = GetPageType::HeroExpReturn, .rewardList = reply->items});
}

void ExpReturnTab::OnOpenTipPage() { CommonMethod::OpenExplainPage(ExplainType::ExpReturn); }
