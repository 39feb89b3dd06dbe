/*
 * Lets the player edit the arena's defensive formation and, in a derived page, the one for the
 * three against three ladder. Both share the opening code and differ in the holder that the
 * virtual Holder() returns, so the same change event shows each page its own formation. The ladder
 * page also limits how many heroes may stand.
 */
#include "features/formations/modes/FormationArenaOperatePage.h"

#include "data/player/PlayerRoleData.h"
#include "features/formations/Events.h"
#include "features/pvp/AreanDefensiveData.h"
#include "features/pvp/Ladder3V3FormationData.h"
#include "ui/GlobalLazyMessageManager.h"

static PageClass<FormationArenaOperatePage> formationArenaOperatePageEntry{"FormationArenaOperatePage"};
static PageClass<LadderMatch3V3OperatePage> ladderMatch3V3OperatePageEntry{"LadderMatch3V3OperatePage"};

ModeFormationData& FormationArenaOperatePage::Holder() const { return AreanDefensiveData::Instance(); }
ModeFormationData& LadderMatch3V3OperatePage::Holder() const { return Ladder3V3FormationData::Instance(); }

void FormationArenaOperatePage::DoOpen() {
  ModeFormationPage::DoOpen();
  // The base may leave the page without a formation, and then there is nothing to listen for.
  if (!curFormation) return;
  // The hero that comes with the event is not used; the page takes the holder's current formation
  // instead.
  On(CommonEvent::On_Sport_Arena_Change,
     [this](const std::shared_ptr<HeroData>&) { OnFormationAdjustUpdate(Holder().CurrentDefineFormation); });
}

void LadderMatch3V3OperatePage::ShowPlaces() {
  adjustPanel->ShowAddPopupBtn(curFormation->GetBattleHeroCount() < Ladder3V3FormationData::maxHeroNum);
  FormationArenaOperatePage::ShowPlaces();
}

void LadderMatch3V3OperatePage::ChooseHero(const BattleSlot& slot) {
  constexpr int most = Ladder3V3FormationData::maxHeroNum;
  // The limit stops only empty places from being filled. A place with a hero can still be opened
  // when the formation is full, since an exchange does not raise the count.
  if (!slot->battleHero && curFormation->GetBattleHeroCount() >= most) {
    GlobalLazyMessageManager::Instance().CreateGlobalPopTip(T("Max_Up_Hero", most), TableType::TableTextFullContent);
    return;
  }
  FormationArenaOperatePage::ChooseHero(slot);
}

// Fills the holder as a server answer would, from the player's current formation.
static FormationOperatePageParams OwnFor(ModeFormationData& holder, int type, size_t fighters) {
  auto record = ToWire(*Role().GetCurFormationData(), {.assists = WireOptions::Open});
  // Cuts the list to the first fighters: five items with a limit of 2 leave two. The minimum keeps
  // a shorter list from being padded with empty items.
  record.formationItems.resize(std::min(record.formationItems.size(), fighters));
  holder.InitCurrentFormation(msg::CommonFormationData{.formationType = type, .playerFormation = record});
  return {.formationData = holder.GetCurrentFormation()};
}
FormationArenaOperatePage::Parameter FormationArenaOperatePage::Sample() {
  return OwnFor(AreanDefensiveData::Instance(), msg::CommonFormationType::ARENA_FORMATION, 5);
}
LadderMatch3V3OperatePage::Parameter LadderMatch3V3OperatePage::Sample() {
  return OwnFor(Ladder3V3FormationData::Instance(), msg::CommonFormationType::INTEGRAL_3V3_FORMATION, 2);
}
