/*
 * Raises a hero through up to three grades, each for a price in items. Opening the tab or
 * switching the hero keeps that hero and redraws everything from its grade. A press is let through
 * when no promotion is running and the price is covered; Promote then asks the server, applies the
 * reply and shows the values before and after. Once that page is closed, ShowNewGrade plays the
 * effects and redraws the tab.
 */
#include "features/heroes/promotion/HeroPromoteTab.h"

#include "data/player/PlayerRoleData.h"
#include "features/heroes/materials/PriceIcons.h"
#include "features/heroes/UIFormationPage.h"
#include "tables/TableHeroPromote.h"
#include "tables/TablepromoteUI.h"
#include "ui/effects/FightPowerEffectManager.h"
#include "ui/GlobalLazyMessageManager.h"
#include "ui/red_points/RedPointCheckMethod.h"

static Class<PromoteGrade> promoteGradeEntry{"PromoteGrade"};
static Class<HeroPromoteTab> heroPromoteTabEntry{"HeroPromoteTab"};

static constexpr int highestGrade = 3;

// Finds the row one above the hero's grade, so a hero of grade 1 gets the row for 2. There is none
// past the last row.
static const TableHeroPromote* NextGrade(const HeroData& hero) {
  return Find(tableHeroPromoteDao.GetByOneIndex(hero.heroId), &TableHeroPromote::promotionLevel,
              hero.promotionLevel + 1);
}
// Without a row the price is empty, which PriceIcons::IsCovered accepts.
static ItemList PriceOf(const TableHeroPromote* grade) {
  return grade ? CommonMethod::ParseItemBase(grade->cost) : ItemList();
}

// A grade that the tables leave out is the server's to judge.
bool HeroPromoteTab::IsHeroCanPromote(int heroId) {
  const auto hero = Role().GetHeroData(heroId);
  // A hero with no rows at all cannot be promoted, while one that lacks only the row of its next
  // grade passes.
  return hero && hero->promotionLevel < highestGrade && !tableHeroPromoteDao.GetByOneIndex(heroId).empty() &&
         PriceIcons::IsCovered(PriceOf(NextGrade(*hero)));
}

void PromoteGrade::Show(const TablepromoteUI& row, bool isReached) {
  reached.SetActive(isReached);
  promoteSpot = row.promoteIcon;
  promoteTitle = TableTextBlo::TransferText(isReached ? row.promoteName : row.promoteNameNO);
  promoteDes = TableTextBlo::TransferText(isReached ? row.promoteDes : row.promoteDesNO);
  propUp = TableTextBlo::TransferText(isReached ? row.propUp : row.propUpNO);
}

void HeroPromoteTab::OnShowTab() {
  UIFormationTab::OnShowTab();
  FightPowerEffectManager::Instance().SetEnablePlay(true);
  completePage.SetActive(false);
  hero = ChosenHero();
  RefreshPromoteData();
}

void HeroPromoteTab::SwitchHero(const std::shared_ptr<HeroData>& next) {
  hero = next;
  RefreshPromoteData();
}

void HeroPromoteTab::RefreshPromoteData() {
  if (!hero) return;
  const int level = hero->promotionLevel;
  title = *hero;
  ShowEmblems(level);
  // Places count from 0 and grades from 1: at grade 2 the places 0 and 1 are reached.
  grade.Show(tablepromoteUIDao,
             [=](PromoteGrade& shown, const TablepromoteUI* row, int index) { shown.Show(*row, index < level); });
  PriceIcons::Show(costItem, PriceOf(NextGrade(*hero)));
  maxPanel.SetActive(level >= highestGrade);
  actionPanel.SetActive(level < highestGrade);
}

// From the grade that the hero has to the next one.
void HeroPromoteTab::ShowEmblems(int level) {
  const auto show = [](Ui<GroupSpriteKit>& emblem, int place, bool isShown) {
    // A place without a row hides its emblem, just as one that is not to be shown.
    const auto* row = isShown ? At(tablepromoteUIDao.CacheList(), place) : nullptr;
    emblem.SetActive(row);
    if (row) emblem = row->promoteIcon;
  };
  // Grade 0 shows no emblem. Grade 1 shows places 0 and 1 with the arrow between them, grade 2
  // places 1 and 2, and grade 3 only the right one, held at place 2 because there is no further
  // grade.
  const bool isBetween = level > 0 && level < highestGrade;
  show(leftIcon, level - 1, isBetween);
  arrow.SetActive(isBetween);
  show(rightIcon, std::min(level, highestGrade - 1), level > 0);

  static constexpr std::array<std::string_view, 4> badges{"", "UI_tpng", "UI_yin", "UI_jin"};
  promoteEffectSprite.SetActive(level > 0);
  if (const auto* badge = At(badges, level)) promoteEffectSprite = *badge;
}

void HeroPromoteTab::OnHeroPromoteBtn() {
  // The routine runs until the last effect has been played, so a second press before that sends
  // nothing.
  if (!hero || !promotion.Done()) return;
  if (!PriceIcons::IsCovered(PriceOf(NextGrade(*hero))))
    return GlobalLazyMessageManager::Instance().CreateGlobalPopTip("materialLess");
  promotion = Run(Promote(hero));
}

// Holds its own pointer to the hero, since `hero` changes when the player switches while this
// waits.
Routine HeroPromoteTab::Promote(std::shared_ptr<HeroData> growing) {
  using enum msg::HeroPropEnum;
  constexpr float secondsOfShine = 1;
  constexpr int compared[] = {atk, def, maxHp, speed};
  {
    // Lasts to the end of this block: through the request and the page of results, but not into
    // ShowNewGrade.
    const FightPowerHold hold;
    // Taken before the request, as the reply changes this same hero and the old values would be
    // lost.
    const auto before = GrowthComplete::ValuesOf(*growing, compared);
    const auto reply = co_await Ask(msg::CSHeroPromote{.heroGuid = growing->heroGuid});
    // Leaving here skips the effects too, and the hero keeps its grade.
    if (!reply || reply->heroGuid != growing->heroGuid) co_return;
    growing->SetPromotionLevel(reply->promotionLevel);
    // Needs the new grade, so it follows SetPromotionLevel.
    RedPointCheckMethod::CheckHeroPromoteRedPoint();
    PlayHeroEffect();
    co_await Seconds(secondsOfShine);
    completePage->SetPromoteInfo(*growing, before);
    co_await completePage->Closed();
  }
  co_await ShowNewGrade(growing);
}

Routine HeroPromoteTab::ShowNewGrade(std::shared_ptr<HeroData> growing) {
  constexpr float secondsToStars = 0.25f, secondsToEmblem = 0.5f;
  auto* screen = Screen();
  // There may be no screen; the effects on the tab and the redrawing go on without it.
  if (screen) {
    screen->ShowPromoteEffect(growing->heroId, growing->promotionLevel);
    screen->RandomPlayAnim();
  }
  co_await Seconds(secondsToStars);
  UIEffectManager::PlayEffectImmediate(UIEffectResId::EffectId_Promote_Star, &title->node);
  co_await Seconds(secondsToEmblem);
  // The old grade stays in view for 0.25 + 0.5 = 0.75 seconds. The redrawing comes before the next
  // effect, so that this one plays on the new emblem.
  RefreshPromoteData();
  UIEffectManager::PlayEffectImmediate(UIEffectResId::EffectId_Promote_Screen, &rightIcon->node);
  if (screen) screen->RefreshSelfPanelSlot();
}
