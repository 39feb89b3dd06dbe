/*
 * Shows an awakened hero's level, properties and the price of the next level, and asks the server
 * for that level. Everything on the tab is redrawn by RefreshPromoteUI, which picks one table row
 * and hands it to the parts that need it. The reply stores the new level in the hero first, then
 * opens the success page and redraws. Two effects belong to the tab and are cleared when it
 * closes.
 */
#include "features/heroes/awake/NewAwakeTab.h"

#include "data/common/Properties.h"
#include "data/player/PlayerRoleData.h"
#include "features/collections/DressingRoomData.h"
#include "features/heroes/awake/AwakePageParams.h"
#include "features/heroes/materials/PriceIcons.h"
#include "protocol/fashion.h"
#include "queries/HeroAwakeBlo.h"
#include "ui/effects/UIEffectManager.h"

static Class<NewAwakeTab> newAwakeTabEntry{"NewAwakeTab"};

static constexpr int crown = UIEffectResId::EffectId_Jinsheng_Huangguan_01;
static constexpr int glow = UIEffectResId::EffectId_UI_Jinsheng_jinshenganniu_01;

static void PlayAnew(int effect, Node* anchor, bool isShown) {
  // Clearing comes first, so repeated refreshes don't pile up copies of the effect. With isShown
  // false this only clears.
  UIEffectManager::ClearUIEffectByResId(effect, anchor);
  if (isShown) UIEffectManager::PlayEffectImmediate(effect, anchor);
}

void NewAwakeTab::OnShowTab() {
  UIFormationTab::OnShowTab();
  On(&NewAwakeTab::SCHeroAwake);
  hero = ChosenHero();
  RefreshPromoteUI();
}

void NewAwakeTab::CloseTab() {
  // The effects go before the base class switches the node off.
  PlayAnew(crown, levelEffect, false);
  PlayAnew(glow, btnEffect, false);
  UIFormationTab::CloseTab();
}

void NewAwakeTab::RefreshPromoteUI() {
  if (!hero) return;
  // The number of level rows serves as the highest level, which holds as long as levels count up
  // from 1 without gaps.
  const int highest = static_cast<int>(HeroAwakeBlo::GetAllHeroAwakeLevel().size());
  const bool isLast = hero->awakeLevel >= highest;
  // With five levels, a hero on 3 gets the row of 4, while one on 5 gets the row of 5 again, as
  // there is no sixth.
  const auto* awakeItem = HeroAwakeBlo::GetHeroAwakeOnLevel(hero->heroId, hero->awakeLevel + (isLast ? 0 : 1));
  maxSignal.SetActive(isLast);
  actionGroup.SetActive(!isLast);
  RefreshTop();
  ReFreshProp(awakeItem, isLast);
  RefreshCostItems(awakeItem);
}

void NewAwakeTab::RefreshTop() {
  title = *hero;
  const auto* level = HeroAwakeBlo::GetHeroAwakeLevelById(hero->awakeLevel);
  awakeLevelIcon.SetActive(level);
  awakeLevelName = std::string(FieldOr(level, &TableHeroAwakeLevel::name, ""));
  if (level) awakeLevelIcon = level->icon;
  PlayAnew(crown, levelEffect, true);
}

void NewAwakeTab::ReFreshProp(const TableHeroAwake* awakeItem, bool isLast) {
  awakePropCells.Show(AwakePropCell::Raised, [&](AwakePropCell& cell, int property) {
    const std::string grade(CommonMethod::GetPropertyEvaluateName(hero->GetPropertyEvaluate(property, true)));
    // On the last level the row is the one already reached, so its gains are not offered as
    // something to come.
    cell.SetData(property, grade, hero->GetPropertyNum(property),
                 isLast || !awakeItem ? "" : AwakePropCell::GainOf(awakeItem->propNum, property));
  });
  instroText = TableTextBlo::TransferText(FieldOr(awakeItem, &TableHeroAwake::instro, ""));
}

void NewAwakeTab::RefreshCostItems(const TableHeroAwake* awakeItem) {
  // Without a row the price is parsed from an empty text. The result decides both the glow and
  // whether OnClickAwakeBtn sends a request.
  isShowBtnEffect = PriceIcons::Show(costItem, CommonMethod::ParseItemBase(awakeItem ? awakeItem->cost : ""));
  PlayAnew(glow, btnEffect, isShowBtnEffect);
}

void NewAwakeTab::OnClickAwakeBtn() {
  if (!hero) return;
  if (!isShowBtnEffect) return Tip(T("AwakeCostIsNotEnough"));
  Ask(msg::CSHeroAwake{.heroGuid = hero->heroGuid});  // each one costs, so a second press has to wait
}

void NewAwakeTab::OnClickCheckDetailBtn() {
  if (hero) OpenPage("AwakeInstroPage", AwakeInstroPageParam{.heroId = hero->heroId});
}

void NewAwakeTab::SCHeroAwake(const msg::SCHeroAwake& reply) {
  // The fashion is unlocked before the hero is looked up, so it counts even if the guid is
  // unknown.
  if (reply.info) DressingRoomData::Instance().FashionUnlock(*reply.info);
  const auto awakened = Role().GetHeroDataByGuid(reply.heroGuid);
  if (!awakened) return;
  // Has to precede the refresh, which reads the level from the hero to choose the row and the
  // price.
  awakened->awakeLevel = reply.awakeLevel;
  OpenPage("AwakeSuccessPage", AwakeSuccessPageParam{.awakeLevel = reply.awakeLevel, .heroId = awakened->heroId});
  RefreshPromoteUI();
}
