/*
 * Shows a hero's next breakthrough, with its price and its effect on four properties, and carries
 * it out. Showing the tab or switching the hero sets the hero and leads to RefreshBreak, which
 * draws from the table row of the next level, or the full state if there is none. ClickBreak
 * starts Break, which checks, pays, asks the server, updates the hero and draws again after a
 * short shine. The running routine in breaking also holds back further presses and redraws on
 * return.
 */
#include "features/heroes/breach/BreakTab.h"

#include "common/Purchase.h"
#include "data/common/Properties.h"
#include "data/player/PlayerRoleData.h"
#include "features/heroes/materials/PriceIcons.h"
#include "queries/TableHeroBreachBlo.h"
#include "ui/effects/FightPowerEffectManager.h"
#include "ui/red_points/RedPointCheckMethod.h"

static Class<BreakPropCell> breakPropCellEntry{"BreakPropCell"};
static Class<BreakTab> breakTabEntry{"BreakTab"};

// Null means there is no further level; callers take that as fully broken through.
static const TableHeroBreach* NextBreach(const HeroData& hero) {
  return TableHeroBreachBlo::GetHeroNextBreachLevel(hero.heroId, hero.breachLevel);
}

// The cost split in two, since items are shown as icons while gold has its own label and goes
// through Pay.
struct BreachPrice {
  ItemList items;
  int gold = 0;  // the entry that names no item
};
static BreachPrice PriceOf(const TableHeroBreach* breach) {
  BreachPrice price;
  for (const auto& part : CommonMethod::ParseItemBase(breach ? breach->BreachCost : "")) {
    // An entry with id 0 and num 5000 becomes gold = 5000; one with a real id joins the items.
    if (part->id < 1) {
      price.gold = part->num;
    } else {
      price.items.push_back(part);
    }
  }
  return price;
}

bool BreakTab::CheckBreachItem(int heroId) {
  const auto hero = Role().GetHeroData(heroId);
  const auto* next = hero ? NextBreach(*hero) : nullptr;
  // The whole cost is tested here, gold included, as it is not split by PriceOf first.
  return next && hero->intimacyLevel >= next->passiveLimit &&
         PriceIcons::IsCovered(CommonMethod::ParseItemBase(next->BreachCost));
}

void BreakPropCell::SetData(int property, std::string_view curPinjiName, std::string_view nextPinjiName, int64_t cur,
                            const std::string& nextAdd, bool isMaxLevel) {
  Show(property, text::Of(cur), nextAdd);
  pinji = std::string(curPinjiName);
  nextPinji = std::string(nextPinjiName);
  nextPinji.SetActive(!isMaxLevel);
  arrow.SetActive(!isMaxLevel);
}

void BreakTab::OnShowTab() {
  UIFormationTab::OnShowTab();
  FightPowerEffectManager::Instance().SetEnablePlay(true);
  hero = ChosenHero();
  RefreshBreak();
}

void BreakTab::ReShowTab() {
  // During a breakthrough the redraw is left to Break, so the new values don't appear before the
  // shine is over.
  if (breaking.Done()) RefreshBreak();
}

void BreakTab::SwitchHero(const std::shared_ptr<HeroData>& next) {
  hero = next;
  RefreshBreak();
}

void BreakTab::RefreshBreak() {
  if (!hero) return;
  title = *hero;
  const auto* next = NextBreach(*hero);
  titlePanel.SetActive(next);
  costPanel.SetActive(next);
  // The panels and the full tip exclude each other, both following from whether a next row exists.
  fullTip.SetActive(!next);
  fullLevel = T("BreachFullLevel", TableHeroBreachBlo::GetHeroMaxBreachLevel(hero->heroId));
  ShowProperties(next);
  const auto price = PriceOf(next);
  PriceIcons::Show(costItem, price.items);
  costCoin = price.gold;
  // With no next level the price has already been emptied above, as PriceOf takes null; the rest
  // reads the row and must not run.
  if (!next) return;
  breakLevel = T("numberLv", hero->breachLevel);
  nextBreakLevel = T("numberLv", next->BreachLevel);
  constexpr int titles = 4;
  if (next->BreachLevel <= titles) breakNewTitle = T(fmt::format("BreakTabTitle{}", next->BreachLevel));
}

void BreakTab::ShowProperties(const TableHeroBreach* next) {
  using enum msg::HeroPropEnum;
  const auto valueAt = [&](int level, int property) {
    return TableHeroBreachBlo::GetBreachValue(hero->heroId, level, property);
  };
  breakcells.Show(std::array<int, 4>{atk, maxHp, def, speed}, [&](BreakPropCell& cell, int property) {
    const auto grade = CommonMethod::GetPropertyEvaluateName(hero->GetPropertyEvaluate(property, true));
    const auto value = ToInt<int64_t>(hero->GetPropertyNum(property));
    // At the top level there is no row to compare with, so the cell gets an empty next grade, and
    // SetData hides it with the arrow.
    if (!next) return cell.SetData(property, grade, "", value, T("FullLevel"), true);
    const double gain = std::trunc(valueAt(next->BreachLevel, property)) - valueAt(hero->breachLevel, property);
    const int nextGrade = hero->GetNextPropertyEvaluate(property, next->BreachLevel);
    cell.SetData(property, grade, CommonMethod::GetPropertyEvaluateName(nextGrade), value,
                 fmt::format("+{:.10g}", gain), false);
  });
}

void BreakTab::ClickBreak() {
  // Ignores presses until the last run has ended, its second of shine included, so one press can't
  // be paid for twice.
  if (hero && breaking.Done()) breaking = Run(Break(hero));
}

// The hero comes by value, so a switch to another hero during the waits changes neither whom the
// answer is for nor how long that hero lives.
Routine BreakTab::Break(std::shared_ptr<HeroData> growing) {
  constexpr float secondsOfShine = 1;
  const auto* next = NextBreach(*growing);
  if (!next) {
    Tip(T("breakMaxLevel"));
    co_return;
  }
  // With a passiveLimit of 5, a bond of 4 stops here with a tip and 5 goes on.
  if (growing->intimacyLevel < next->passiveLimit) {
    Tip(T("BreakPassiveLimit", next->passiveLimit));
    co_return;
  }
  if (!co_await Pay(msg::ItemBaseType::COIN3, PriceOf(next).gold)) co_return;
  const auto reply = co_await Ask(msg::CSHeroBreak{.heroGuid = growing->heroGuid});
  if (!reply || reply->heroGuid != growing->heroGuid) co_return;
  growing->BreachLevelChange(reply->breakLevel);
  RedPointCheckMethod::CheckHeroBreach();
  // Played on the icons of the price just paid, before the redraw puts the next price there.
  for (const auto& icon : costItem.Shown())
    UIEffectManager::PlayEffectImmediate(UIEffectResId::EffectId_Promote_Star, &icon->node);
  PlayHeroEffect(false);
  co_await Seconds(secondsOfShine);
  RefreshBreak();
}
