/*
 * Supplies what FeedTab needs to raise a hero's level: the progress, the limits, the cost and the
 * request itself. FeedTab decides when each of them is asked for. Opening the tab first drops any
 * doubling, lets the base class show itself, and then asks the server whether some books count
 * double. The reply sets one flag, PointsOf reads it, and the check in each frame takes it back
 * once the end time has passed.
 */
#include "features/heroes/levels/LevelUpPageTab.h"

#include "base/Cells.h"
#include "data/common/Qualities.h"
#include "data/player/PlayerData.h"
#include "framework/switches/SwitchManager.h"
#include "framework/time/ServerTimerTool.h"
#include "network/Talk.h"
#include "protocol/activity.h"
#include "queries/TableHeroLevelBlo.h"
#include "tables/TableConfig.h"
#include "ui/GlobalLazyMessageManager.h"
#include "ui/red_points/RedPointCheckMethod.h"

static Class<LevelUpPageTab> levelUpPageTabEntry{"LevelUpPageTab"};

void LevelUpPageTab::OnShowTab() {
  SetDoubled(false);  // until the server has told
  fastLevelUpPage.SetActive(false);
  FeedTab::OnShowTab();
  // The handler is in place before the request goes out, so that the reply finds it.
  On(&LevelUpPageTab::OnGetHeroItemDouble);
  FastLevelUpButton.SetActive(SwitchManager::Instance().GetShowSwitchStates("FastLevelUpBtn"));
  Tell(msg::CSGetHeroItemDoubleInfo{});
}

// Books that are being chosen are for the hero before.
void LevelUpPageTab::SwitchHero(const std::shared_ptr<HeroData>& hero) {
  if (hero != CurHero()) fastLevelUpPage.SetActive(false);
  FeedTab::SwitchHero(hero);
}

// Levels.

FeedTab::Progress LevelUpPageTab::ProgressOf(const HeroData& hero) const {
  return {.level = hero.level,
          .points = hero.levelExp,
          .need = TableHeroLevelBlo::GetHeroExpByLevel(hero.level),
          .room = hero.GetAllExpCanAdd(),
          .isLast = hero.level >= TableHeroLevelBlo::MaxHeroLevel()};
}

MaterialUse LevelUpPageTab::UseFor(const HeroData& hero) const {
  return {MaterialUse::HeroLevel, hero.level, TableConfig::HeroExpItemGroupSize};
}

int LevelUpPageTab::LevelsBy(const HeroData& hero, int64_t points, float& percent) const {
  float taken = 0;
  // The call needs somewhere to put the points taken, but here only the number of levels and the
  // fill of the bar are passed on.
  return hero.GetAddLevelByExp(static_cast<float>(points), hero.GetCanUpgradeLevel(), taken, percent);
}

double LevelUpPageTab::GoldPerPoint() const { return TableConfig::heroExpCost; }

std::string LevelUpPageTab::WhyFull(const HeroData& hero) const {
  // The highest level is tested first: a hero there gets this answer even when the player's level
  // would hold it back too. Below it, a hero of level 30 with a player of level 30 has to wait for
  // the player.
  if (hero.level >= TableHeroLevelBlo::MaxHeroLevel()) return "heroLevelFull";
  return hero.level >= Me().level ? "pleaseLevelUpPlayer" : "";
}

Routine LevelUpPageTab::Send(std::shared_ptr<HeroData> hero, ItemList cost, bool& isDone) {
  const auto reply = co_await Ask(msg::CSHeroUplevel{.heroGuid = hero->heroGuid, .cost = std::move(cost)});
  // With no reply, or one for another hero, the hero stays as it was and `isDone` is not set.
  if (!reply || reply->heroGuid != hero->heroGuid) co_return;
  hero->UpdateSkillPoint(reply->heroSkillPoint);
  hero->ExpChange(reply->heroLevel, reply->heroExp);
  // Comes after ExpChange, so that the check sees the new level.
  RedPointCheckMethod::CheckHeroLevelUp();
  isDone = true;
}

void LevelUpPageTab::RefreshHeroInfo(const HeroData& hero, int addedLevels) {
  using enum msg::HeroPropEnum;
  heroName = hero.GetHeroName();
  heroQuality = std::string(CommonMethod::HeroQualityToString(hero.heroQuality));
  props.Show(std::array<int, 4>{maxHp, atk, def, speed}, [&](HeroPropertyRow& row, int property) {
    // With no added levels there is no gain to work out, and a gain that comes to 0 is left blank
    // and not shown as "+0".
    const auto gain = addedLevels > 0 ? ToInt<int64_t>(hero.GetDeltaProperty(property, addedLevels)) : 0;
    row.Show(property, hero.GetPropertyNum(property), gain == 0 ? "" : fmt::format("+{}", gain));
  });
}

void LevelUpPageTab::MaskControls(bool isMasked) {
  FeedTab::MaskControls(isMasked);
  // This button belongs to this tab and not to the base class, so it has to be masked here as
  // well.
  FastLevelUpButton->SetInteractable(!isMasked);
}

void LevelUpPageTab::OnFastUpgradeBtnClick() {
  const auto& hero = CurHero();
  if (!hero) return;
  // The key only tells whether there is a reason; the tip is the same for each of them.
  if (!WhyFull(*hero).empty()) return GlobalLazyMessageManager::Instance().CreateGlobalPopTip("HeroLevelFullTips");
  fastLevelUpPage->InitData(*this);
}

// Books that count twice for a while.

double LevelUpPageTab::PointsOf(int itemId) const {
  constexpr int whole = 100;
  const double points = FeedTab::PointsOf(itemId);
  const bool isListed = std::ranges::count(Numbers(TableConfig::HeroExpDoubleItemIds), itemId) > 0;
  // The rate is in percent: at 150 a listed book of 200 points gives 300. A rate below 100 is
  // ignored, so an open event cannot lower what a book gives.
  if (!expDoubleIsOpen || !isListed || TableConfig::HeroExpDoubleRate < whole) return points;
  return points * TableConfig::HeroExpDoubleRate / whole;
}

void LevelUpPageTab::OnGetHeroItemDouble(const msg::SCGetHeroItemDoubleInfo& reply) {
  // Stored before the flag goes up, so that the flag does not stand beside an older end time.
  expDoubleActivityEndTime = reply.endTime;
  SetDoubled(reply.isOpen);
}

void LevelUpPageTab::SetDoubled(bool isOpen) {
  expDoubleIsOpen = isOpen;
  expDoubleTip.SetActive(isOpen);
}

void LevelUpPageTab::OnFrame() {
  if (!expDoubleIsOpen || ServerTimerTool::CurrentUTCJavaTime() <= expDoubleActivityEndTime) return;
  // The flag has to fall before the tab is shown again, or PointsOf would still give the raised
  // points. It also keeps this branch from running in the next frame.
  SetDoubled(false);
  ReShowTab();  // it gives less now
}
