/*
 * Tells of a building one level at a time and leads on to its upgrade, its removal or its skills.
 * DoOpen takes the plot and both level bounds, then fills what depends on the type and what
 * depends on the level. Turn moves curLevel and refills only the latter, while the building's own
 * level stays in buildingData. The skill part takes the information part's place, and closing
 * leads back from it first.
 */
#include "features/home_land/buildings/HomeLandCommonPage.h"

#include "base/Cells.h"
#include "features/home_land/Events.h"
#include "features/home_land/HomeLandData.h"
#include "features/home_land/HomeSample.h"
#include "queries/TableHomeLandBlo.h"
#include "tables/ItemStrings.h"
#include "ui/GlobalLazyMessageManager.h"
#include "ui/MessageBoxManager.h"

using enum msg::HomeBuildingType;

static PageClass<HomeLandCommonPage> homeLandCommonPageEntry{"HomeLandCommonPage", SleepingPopUp};

HomeLandCommonPage::Parameter HomeLandCommonPage::Sample() {
  sample::ShowHome();
  return {.id = 2};
}

void HomeLandCommonPage::DoOpen() {
  QXPage::DoOpen();
  buildingData = HomeLandData::Instance().GetGridInfo(Params().GetOr(Parameter()).id);
  if (!buildingData) return Close();
  On(CommonEvent::HOME_LAND_REMOVE_BUILDING, &HomeLandCommonPage::Close);
  curLevel = buildingData->buildingLevel;
  // Needed before the two Set calls below, which compare levels with it to choose the buttons.
  highestLevel = TableHomeLandBlo::GetHomeBuildingMaxLevel(buildingData->buildingType);
  ShowSkills(false);
  SetBuildingTypeInfo();
  SetBuildingLevelInfo();
}

void HomeLandCommonPage::SetBuildingTypeInfo() {
  const int type = buildingData->buildingType;
  const bool isGiven = type == AdvanceCreamHouse;  // with the month card, at one level for good
  const auto* row = TableHomeLandBlo::GetHomeBuildingDetail(type);
  if (row) {
    buildingIcon = row->detailIcon;
    buildingName = std::string(row->buildingName);
    buildingDescription = std::string(row->buildingDesc);
  }
  // Without a row for the type nobody knows whether it is fixed, so the button stays hidden.
  removeBtn.SetActive(row && row->isFixed == 0 && !isGiven);
  upgradeBtn.SetActive(buildingData->buildingLevel < highestLevel && !isGiven);
  skillDesBtn.SetActive(type == WarHouse);
}

// Its levels.

void HomeLandCommonPage::SetBuildingLevelInfo() {
  const int type = buildingData->buildingType;
  buildingLevel = curLevel;
  const auto* row = TableHomeLandBlo::GetHomeBuildingByLevel(type, curLevel);
  // A missing row gives an empty text and, as empty parts are dropped, no lines at all.
  const auto attributes = text::Split(FieldOr(row, &TableHomeBuildingLev::attributes, ""), ";", text::Empty::Drop);
  buildingAttribute.Show(attributes, [](Text& line, std::string_view text) { line.SetText(std::string(text)); });
  lastPageBtn.SetActive(type != AdvanceCreamHouse && curLevel > 1);
  nextPageBtn.SetActive(type != AdvanceCreamHouse && curLevel < highestLevel);
}

void HomeLandCommonPage::Turn(int levels) {
  // With 5 levels, a step of 1 from 5 wants 6 and is ignored, so a turn can't leave the range.
  const int wanted = curLevel + levels;
  if (wanted < 1 || wanted > highestLevel) return;
  curLevel = wanted;
  SetBuildingLevelInfo();
}

void HomeLandCommonPage::OnClickBuildingLevelUp() {
  auto& tips = GlobalLazyMessageManager::Instance();
  if (buildingData->buildingLevel >= highestLevel) return tips.CreateGlobalPopTip("Refine_MaxLevel");
  // Fetched anew, so that work begun since the page opened counts too.
  const auto now = HomeLandData::Instance().GetGridInfo(buildingData->id);
  if (now && now->unlockTime > 0) return tips.CreateGlobalPopTip("unionBuildingUpgrading");
  OpenPage("HomeBuildingUpgradePage", int{buildingData->id});
}

void HomeLandCommonPage::OnClickBuildingDismantle() {
  // The row of the building's own level, not of curLevel: leafing through levels doesn't change
  // what the box shows as returned.
  const auto* row = TableHomeLandBlo::GetHomeBuildingByLevel(buildingData->buildingType, buildingData->buildingLevel);
  if (!row) return;
  // The answer may come after the page has gone, so the plot's id is copied and the page is held
  // by a handle that is tested before use.
  const auto remove = [self = Handle(this), plot = int{buildingData->id}] {
    HomeLandData::Instance().OnRemoveBuilding(plot);
    if (self) self->Close();
  };
  MessageBoxManager::CreateMessageBoxCostManager(T("removeBuildingTips"),
                                                 CommonMethod::ParseItemBase(row->removeReturn), IfConfirmed(remove));
}

// What the war house teaches the home's defenders.

void HomeLandCommonPage::ShowSkills(bool shown) {
  inSkill = shown;
  informationPart.SetActive(!shown);
  skillPart.SetActive(shown);
}

void HomeLandCommonPage::OnClickWarRoomSkill() {
  ShowSkills(true);
  SetWarHouseSkill();
}

// A param of "0,0,0,0,0,0,11&12" gives 11 and 12; one with fewer than seven parts gives none.
static std::vector<int> SkillsOf(const TableHomeBuildingLev& level) {
  constexpr int place = 6;  // in the level's parameter
  const auto parts = text::Split(level.param, ",");
  return std::ssize(parts) > place ? Numbers(parts[place], "&") : std::vector<int>();
}

void HomeLandCommonPage::SetWarHouseSkill() {
  auto levels = TableHomeLandBlo::GetHomeBuildingAllLevelDatas(buildingData->buildingType);
  if (levels.empty()) return;
  // The order matters below: back() must be the highest level, and the search through later ones
  // should meet the lowest first.
  std::ranges::sort(levels, {}, &TableHomeBuildingLev::level);
  const auto teaches = [](int skill) {
    return [skill](const TableHomeBuildingLev& level) { return std::ranges::count(SkillsOf(level), skill) > 0; };
  };
  const auto* shown = Find(levels, &TableHomeBuildingLev::level, curLevel);
  const auto later = All(levels, [&](const TableHomeBuildingLev& level) { return level.level > curLevel; });
  const auto skills = All(SkillsOf(*levels.back()), [](int skill) { return skill > 0; });
  shipSkill.Show(skills, [&](HomeLandShipSkill& cell, int skill) {
    const auto* opening = Find(later, teaches(skill));
    // Take a skill that levels 3 to 5 of 5 teach. Seen from level 1 it isn't taught yet and the
    // cell gets 3; from level 4 it is taught and the cell gets 5. When no later level teaches it,
    // the highest level stands in.
    cell.SetShipSkillData(skill, shown && teaches(skill)(*shown), (opening ? opening : levels.back())->level);
  });
}

void HomeLandCommonPage::OnClickMask() {
  if (inSkill) return ShowSkills(false);
  Close();
}
