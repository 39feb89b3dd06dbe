/*
 * Shows the goals of one hero or ship and claims what has been reached. The unit looked at is
 * shared state in PokedexReviewData: Look sets it, and everything else reads it through LookedAt.
 * ShowGoals rebuilds the rows, RefreshData marks the chosen goal in them, and RefreshPage and
 * RefreshButtons fill in its details. A claim asks the server, plays the celebration over the
 * icons on show, and then ends in ShowGoals again.
 */
#include "features/collections/review/PokedexActivatePage.h"

#include "base/Cells.h"
#include "data/common/Properties.h"
#include "data/heroes/HeroData.h"
#include "data/player/PlayerRoleData.h"
#include "engine/nodes/ShownMeanwhile.h"
#include "engine/widgets/Theme.h"
#include "features/collections/Celebration.h"
#include "features/collections/review/PokedexReviewData.h"
#include "queries/PokedexReviewDataBlo.h"
#include "queries/TableShipBlo.h"
#include "ui/buttons/GraySwitch.h"
#include "ui/effects/FightPowerEffectManager.h"
#include "ui/pictures/ShowPicture.h"

static PageClass<PokedexActivatePage> pokedexActivatePageEntry{"PokedexActivatePage", {.sleeps = true}};
static PageClass<PokedexActivateShipPage> pokedexActivateShipPageEntry{"PokedexActivateShipPage", {.sleeps = true}};

using enum ActiveStateType;
static const ReviewUnit& LookedAt() { return PokedexReviewData::Instance().unit; }
static const TableIntimacyIcon* DefaultIcon() {
  const auto* goal = LookedAt().DefaultGoal();
  return goal ? goal->icon : nullptr;
}

// Stands in for QXPage::DoOpen, which it calls itself. The shared unit must be set before
// DefaultIcon and ShowGoals, since both read it.
void ReviewUnitPage::Look(int unitType, int id, int chapterId) {
  QXPage::DoOpen();
  PokedexReviewData::Instance().Look(unitType, id, chapterId);
  controlMask->SetActive(false);
  detailBtn.SetActive(unitType == ReviewUnit::Hero);
  unitName = NameOf(id);
  ShowPicture(*unitIcon, id);
  chosen = DefaultIcon();
  bar->RefreshBar();
  ShowGoals();
}

// More may have been reached elsewhere. What nobody has chosen gives way to what can be claimed now.
void ReviewUnitPage::DoReturn() {
  // Compared before LookAgain, because the default may be another goal afterwards. A goal the
  // player picked himself stays chosen.
  const bool isDefault = chosen == DefaultIcon();
  PokedexReviewData::Instance().LookAgain();
  if (isDefault) chosen = DefaultIcon();
  ShowGoals();
}

void ReviewUnitPage::NotifyCoverPageRemove() {
  QXPage::NotifyCoverPageRemove();
  bar->RefreshBar();
}

void ReviewUnitPage::ShowGoals() {
  // The map puts the rows in order of activeType; within a row the goals keep the order of
  // Goals().
  std::map<int, std::vector<ReviewGoal>> kinds;
  for (const auto& goal : LookedAt().Goals()) kinds[goal.icon->activeType].push_back(goal);
  rows.Show(kinds, [this](ReviewGoalRow& row, const auto& kind) {
    row.Show(kind.first, kind.second);
    // Bound after row.Show, since Icons() gives the cells that it has filled.
    for (const auto& icon : row.Icons()) icon->choose = {this, &ReviewUnitPage::RefreshData};
  });
  // Fresh cells know nothing of the choice, so it is marked again.
  RefreshData(chosen);
}

void ReviewUnitPage::RefreshData(const TableIntimacyIcon* goal) {
  chosen = goal;
  for (const auto& row : rows.Shown())
    for (const auto& icon : row->Icons()) icon->RefreshSelectState(chosen);
  RefreshPage();
}

void ReviewUnitPage::RefreshPage() {
  activeEff->SetActive(false);
  // Goals are matched by the address of their icon row. A null choice, or one the unit lacks,
  // finds nothing.
  const auto* goal = Find(LookedAt().Goals(), &ReviewGoal::icon, chosen);
  levelIcon.SetActive(goal);
  // An empty goal has no icon, which makes RefreshButtons hide all four of its elements.
  if (!goal) return RefreshButtons({});
  const bool isActivated = goal->state == ACTIVE;
  levelIcon = goal->icon->icon;
  levelIcon->node.GetOrAdd<GraySwitch>().Switch(!isActivated);
  levelName = std::string(goal->icon->iconName);
  levelNum = fmt::format("{} reached {}", NameOf(LookedAt().id), goal->icon->iconName);
  activeNum = fmt::format("{} +{}", T("PokedexValue"), goal->unit->activeNum);
  std::string bonuses;
  for (const auto& [property, amount] : Cells<int, int>(goal->unit->addPropValue))
    bonuses += fmt::format("{}{} +{}", bonuses.empty() ? "" : ", ", CommonMethod::GetPropertyName(property), amount);
  // Shares are fractions: 0.05 reads "+5%". They join the flat amounts in one line, with a comma
  // before each bonus but the first.
  for (const auto& [property, share] : Cells<int, float>(goal->unit->addPropPercent))
    bonuses +=
        fmt::format("{}{} +{:.0f}%", bonuses.empty() ? "" : ", ", CommonMethod::GetPropertyName(property), share * 100);
  propText = bonuses;
  for (Text* text : {activeNum.Get(), propText.Get()}) text->SetColor(isActivated ? theme::Good : theme::SoftInk);
  RefreshButtons(*goal);
}

// At most one of the four is on: the state picks between claimable, claimed and out of reach, and
// GetIsMany picks which of the two claim buttons it is.
void ReviewUnitPage::RefreshButtons(const ReviewGoal& goal) {
  const bool isReady = goal.icon && goal.state == TO_ACTIVATE, isMany = LookedAt().GetIsMany();
  GetAllReward.SetActive(isReady && isMany);
  GetSingleReward.SetActive(isReady && !isMany);
  activeShow->SetActive(goal.icon && goal.state == ACTIVE);
  unActiveShow->SetActive(goal.icon && goal.state == UNABLE_TO_ACTIVATE);
}

void ReviewUnitPage::GetAllRewards() { Run(GetRewards(true)); }
void ReviewUnitPage::GetSingleRewards() { Run(GetRewards(false)); }

Routine ReviewUnitPage::GetRewards(bool all) {
  // Lives until the routine ends, so it spans the celebration as well as the request.
  const FightPowerHold hold;
  const auto& unit = LookedAt();
  const auto* goal = Find(unit.Goals(), &ReviewGoal::icon, chosen);
  if (!goal) co_return;
  std::vector<int> ids;
  if (all) {
    // This request names the whole unit, while the single one names only the chosen goal's reward.
    const auto reply =
        co_await Ask(msg::CSGetUnitReward{.unitType = unit.type, .unitId = unit.id, .chapterId = unit.chapterId});
    if (reply) ids = reply->getIds;
  } else if (const auto reply = co_await Ask(msg::CSGetUnitSingleReward{.rewardId = goal->unit->id})) {
    ids = {reply->rewardId};
  }
  // Without a reply `ids` stays empty, and the page remains as it was.
  if (!ids.empty()) co_await OnGetRewardAnim(std::move(ids));
}

// Goal by goal, those of all kinds side by side.
Routine ReviewUnitPage::OnGetRewardAnim(std::vector<int> ids) {
  // Tied to the scope, so the cover lasts through all the pauses below.
  const ShownMeanwhile cover(*controlMask);
  // Hidden against a second claim meanwhile; ShowGoals at the end brings back whichever button
  // then applies.
  GetAllReward.SetActive(false);
  GetSingleReward.SetActive(false);
  size_t longest = 0;
  for (const auto& row : rows.Shown()) longest = std::max(longest, row->Icons().size());
  int gained = 0;
  // Step i takes the icon at place i of each row, so rows of 3 and 5 icons need 5 steps.
  for (size_t i = 0; i < longest; ++i) {
    int sum = 0;
    for (const auto& row : rows.Shown()) {
      const auto icon = At(row->Icons(), static_cast<int64_t>(i));
      // The shorter rows have no icon left at the later steps, and icons that were not claimed are
      // passed over.
      if (!icon || !std::ranges::count(ids, icon->Unit().id)) continue;
      icon->SetEffect();
      sum += icon->Unit().activeNum;
    }
    // A step that gains nothing is skipped without a pause.
    if (sum == 0) continue;
    gained += sum;
    activeEff->SetActive(true);
    // Started but not awaited, so the bar grows during the pause that follows.
    Run(bar->Grow(sum));
    // Three steps with a gain take 3 seconds for a hero and 2.25 for a ship.
    co_await Seconds(LookedAt().type == ReviewUnit::Ship ? 0.75f : 1);
  }
  if (gained > 0) ShowActiveValue(gained);
  // The claimed goal gives way to the new default. ShowGoals then sets the icons anew, which also
  // ends their effects.
  chosen = DefaultIcon();
  bar->RefreshBar();
  ShowGoals();
}

void PokedexActivatePage::DoOpen() {
  const auto param = Param<Parameter>();
  // QXPage::DoOpen is not called here because Look does it.
  Look(ReviewUnit::Hero, param.heroId, param.chapterId);
}

std::string PokedexActivatePage::NameOf(int id) const {
  const auto hero = Role().GetHeroData(id);
  return hero ? hero->GetHeroName() : "";
}

void PokedexActivatePage::ShowPicture(TextureKit& picture, int id) const {
  const auto hero = Role().GetHeroData(id);
  ShowFace(picture, hero ? hero->GetHeroIcon() : "");
}

void PokedexActivateShipPage::DoOpen() {
  const auto param = Param<Parameter>();
  Look(ReviewUnit::Ship, param.shipId, param.chapterId);
}

std::string PokedexActivateShipPage::NameOf(int id) const {
  return std::string(FieldOr(TableShipBlo::GetTableShip(id), &TableShip::shipName, ""));
}

void PokedexActivateShipPage::ShowPicture(TextureKit& picture, int id) const {
  picture.SetTextureType(TextureType::SHIP);
  const auto* ship = TableShipBlo::GetTableShip(id);
  // itemInfoIcon comes first, and shipIcon is used where that is empty.
  if (ship) picture.SetMain(ship->itemInfoIcon.empty() ? ship->shipIcon : ship->itemInfoIcon);
}
