/*
 * Supplies the bond's side of a feeding tab. The small overrides read a hero's bond level, points,
 * limits and price for FeedTab, Send spends the chosen gifts on the server and writes the answer
 * into the hero, and RefreshHeroInfo draws the hearts and the rows of what the levels open.
 */
#include "features/heroes/bond/InteractionTab.h"

#include "network/Talk.h"
#include "queries/TableHeroLevelBlo.h"
#include "tables/CellFaults.h"
#include "tables/TableConfig.h"
#include "tables/TableTextBlo.h"

static Class<InteractionTab> interactionTabEntry{"InteractionTab"};

FeedTab::Progress InteractionTab::ProgressOf(const HeroData& hero) const {
  return {.level = hero.intimacyLevel,
          .points = hero.intimacyValue,
          .need = TableHeroLevelBlo::GetIntimacyExpBylevel(hero.intimacyLevel),
          .room = hero.GetAllIntimacyExpCanAdd(),
          .isLast = hero.IsIntimacyLevelMax()};
}

MaterialUse InteractionTab::UseFor(const HeroData& hero) const { return {MaterialUse::Intimacy, hero.intimacyLevel}; }

int InteractionTab::LevelsBy(const HeroData& hero, int64_t points, float& percent) const {
  float taken = 0;
  // The second argument caps the gain at the levels still left: at level 7 of 10 it is 3. The call
  // demands taken, which is dropped here, while percent goes back to the caller.
  return hero.GetAddIntimacyLevelByExp(static_cast<float>(points), hero.intimacyMaxLevel() - hero.intimacyLevel, taken,
                                       percent);
}

double InteractionTab::GoldPerPoint() const { return TableConfig::heroIntimacyCost; }

std::string InteractionTab::WhyFull(const HeroData& hero) const {
  return hero.IsIntimacyLevelMax() ? "IntimacyFull" : "";
}

// isDone is written after a wait, so the caller's variable must outlive this routine. Without an
// answer, or with one for another hero, it stays as it was and the hero is unchanged.
Routine InteractionTab::Send(std::shared_ptr<HeroData> hero, ItemList cost, bool& isDone) {
  const auto reply = co_await Ask(msg::CSHeroAddIntimacy{.heroGuid = hero->heroGuid, .cost = std::move(cost)});
  if (!reply || reply->heroGuid != hero->heroGuid) co_return;
  hero->IntimacyChange(reply->intimacyLevel, reply->intimacyExp);
  isDone = true;
}

// Chapters of the hero's biography and breakthroughs take turns.
static std::string OpenedBy(int level) {
  // Two levels share a number: level 3 gives Chapter2 and level 4 gives BreakTabTitle2.
  const int number = (level + 1) / 2;
  return level % 2 == 1 ? T("UnlockChapter") + " " + T(fmt::format("Chapter{}", number))
                        : T("PlayerShopUnlockCellTitleTips") + " " + T(fmt::format("BreakTabTitle{}", number));
}

void InteractionTab::RefreshHeroInfo(const HeroData& hero, int) {
  constexpr int levelsInView = 3;
  title = hero;
  interactionHeartCtrl->SetHeartNum(hero.intimacyLevel);
  // iota leaves out its end, hence the + 1: a count of 10 makes rows for 1 to 10.
  openItem.Show(std::views::iota(1, HowMany(Last(tableIntimacyLevelDao), &TableIntimacyLevel::Level) + 1),
                [&](InteractionLevelOpenItem& item, int level) {
                  item.Init(level, OpenedBy(level), hero.intimacyLevel >= level);
                });
  openItems->SetPosition(Axis::Vertical, hero.intimacyLevel > levelsInView ? 0 : 1);
}
