/*
 * Lets a player, alone or as team leader, arrange heroes and choose a layout for the sea
 * challenge. The place to be filled is kept in DominateSeaData as LastSelectBattlePos: a press on
 * a place sets it, while presses in the hero list are handed to the same data. A leader's changes
 * are sent off as messages, and OnStrongFormationChange redraws the page when the challenge
 * reports an update.
 */
#include "features/formations/others/FormationDSOperatePage.h"

#include "data/player/PlayerRoleData.h"
#include "features/challenges/dominate_sea/DominateSeaData.h"
#include "features/team/Events.h"
#include "features/team/TeamTools.h"

static PageClass<FormationDSOperatePage> formationDSOperatePageEntry{"FormationDSOperatePage"};

static DominateSeaData& Challenge() { return Data<DominateSeaData>(); }

void FormationDSOperatePage::OnCreate() {
  FormationOperatePageBase::OnCreate();
  if (leftTabSwitchBtn) leftTabSwitchBtn->onClick.Add([this] { SwitchCustomTab(CurLeftTab() == LeftTabType::Hero); });
}

void FormationDSOperatePage::DoOpen() {
  // ShowPlaces marks the place that this number names, so the choice of an earlier visit is
  // cleared before the base page opens.
  Challenge().LastSelectBattlePos = 0;
  heroPannel->onTabClick = [](int heroId) { Challenge().OnListHero(heroId); };
  FormationOperatePageBase::DoOpen();
  // OnStrongFormationChange reads curFormation without a check, so no events are taken when there
  // is none.
  if (!curFormation) return;
  On(CommonEvent::ON_DOMINATESEA_FORMATION_UPDATE, &FormationDSOperatePage::OnStrongFormationChange);
  On(CommonEvent::ON_UPDATE_TEAM_INFO, [] { DominateSeaData::CSGetTimeLimitDominateSea(); });
}

void FormationDSOperatePage::DoReturn() {
  RefreshHeroes();
  FormationOperatePageBase::DoReturn();
}

void FormationDSOperatePage::DoClose(bool immediately) {
  if (curFormation) Challenge().ReturnFromOperaPage = true;
  FormationOperatePageBase::DoClose(immediately);
}

ILeftTabTree* FormationDSOperatePage::GetLeftTabTree(LeftTabType type) {
  return type == LeftTabType::Hero ? heroPannel.Get() : FormationOperatePageBase::GetLeftTabTree(type);
}

// The switch button passes true while the heroes are open, so each press leads to the other side,
// and its label names the side that the next press opens.
void FormationDSOperatePage::SwitchCustomTab(bool openArray) {
  if (!openArray) RefreshHeroes();
  SelectPageTabType(openArray ? LeftTabType::Array : LeftTabType::Hero, lastArrayId);
  bottomInfoPanel.SetActive(openArray);
  if (leftTabSwitchBtn) leftTabSwitchBtn->SetMain(T(openArray ? "Formation_ToHeroes" : "Formation_ToLayouts"));
  FormationUpdate(curFormation);
}

// The rows are copies in the challenge's order and must be rebuilt after each change. Stars come
// from the player's own hero data; a hero not found there shows 0.
void FormationDSOperatePage::RefreshHeroes() {
  heroPannel->heroes.clear();
  for (const auto& hero : Challenge().OrderedListHeros()) {
    const auto own = Role().GetHeroData(hero.heroId);
    heroPannel->heroes.push_back({.heroId = hero.heroId,
                                  .fashionId = hero.fashionId,
                                  .level = hero.lv,
                                  .starNum = own ? own->star : 0,
                                  .isOn = hero.state == 1});
  }
}

void FormationDSOperatePage::ShowPlaces() {
  const bool canControl = TeamTools::PlayerIsTeamLeader() || !TeamTools::PlayerIsInTeam();
  adjustPanel->SetFormationData(curFormation, canControl, canControl);
  MarkTarget(FormationAdjustCell::Source);
  recommandHeroText = Challenge().GetRecomandHeroText();
}

// The next hero who is pressed goes there.
void FormationDSOperatePage::ChooseHero(const BattleSlot& slot) {
  if (CurLeftTab() == LeftTabType::Array) return;
  // MarkTarget finds its cell through LastSelectBattlePos, so the old mark goes before the number
  // changes. Going from place 2 to 5 makes cell 2 plain, then marks cell 5.
  MarkTarget(FormationAdjustCell::Plain);
  Challenge().LastSelectBattlePos = slot->battlePos;
  MarkTarget(FormationAdjustCell::Source);
}

void FormationDSOperatePage::MarkTarget(int mark) {
  if (auto* cell = adjustPanel->GetFormationCell(Challenge().LastSelectBattlePos)) cell->SetSpriteType(mark);
}

void FormationDSOperatePage::OnFormationAdjustUpdate(const Formation& data) {
  FormationUpdate(data);
  UpdateLastArrayId(data->curArrayId);
  if (TeamTools::PlayerIsTeamLeader()) DominateSeaData::CSUpdateDominateFormation(*data);
}

// The leader's page changes when the server has told everybody.
void FormationDSOperatePage::OnArrayCellClick(int arrayId) {
  if (!TeamTools::PlayerIsInTeam()) return FormationOperatePageBase::OnArrayCellClick(arrayId);
  UpdateBottomInfo();
  if (!TeamTools::PlayerIsTeamLeader() || arrayId == curFormation->curArrayId) return;
  // The new layout is put on a clone, so the formation on show keeps its places until news
  // arrives.
  const auto copy = curFormation->Clone();
  copy->OnArrayIdChange(arrayId);
  DominateSeaData::CSUpdateDominateFormation(*copy);
}

void FormationDSOperatePage::OnStrongFormationChange() {
  UpdateLastArrayId(curFormation->curArrayId);
  UpdateBottomInfo();
  // The rows are renewed before the left tab is refreshed, so that it does not show old ones.
  RefreshHeroes();
  RefreshLeftTab();
  FormationUpdate(curFormation);
}

FormationDSOperatePage::Parameter FormationDSOperatePage::Sample() {
  DominateSeaData::CSGetTimeLimitDominateSea();  // as the page does that leads here
  return {.formationData = Role().GetCurFormationData()->Clone()};
}
