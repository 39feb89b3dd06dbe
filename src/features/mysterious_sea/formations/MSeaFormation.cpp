/*
 * Shows the player's crews for the mysterious sea and lets them put a hero on a place. A press
 * travels from the place through its crew to the page, which opens the list of free heroes with
 * the crew, slot and formation to change. The hero chosen there goes to the server as part of a
 * whole new crew. Its reply updates MysteriousSeaCommon, from which the page draws the crews
 * again.
 */
#include "features/mysterious_sea/formations/MSeaFormation.h"

#include "data/common/Qualities.h"
#include "features/mysterious_sea/MysteriousSeaCommon.h"
#include "features/mysterious_sea/room/MysteriousSeaTeam.h"
#include "queries/TableFormationPosBlo.h"
#include "queries/TableHeroBlo.h"

static Class<MSeaFormationPlace> mSeaFormationPlaceEntry{"MSeaFormationPlace"};
static Class<MSeaFormationItem> mSeaFormationItemEntry{"MSeaFormationItem"};
static Class<MSeaAddHero> mSeaAddHeroEntry{"MSeaAddHero"};
static PageClass<MSeaFormation> mSeaFormationEntry{"MSeaFormationPage"};

void MSeaFormationPlace::SetHero(int heroId, int fashionId) {
  const std::string picture(TableHeroBlo::GetHeroIcon(heroId, fashionId));
  // A hero without a picture counts as no hero, and the place then offers its add button.
  filled.SetActive(!picture.empty());
  addButton.SetActive(picture.empty());
  if (picture.empty()) return;
  const int quality = TableHeroBlo::GetHeroQuality(heroId);
  heroIcon->SetData(picture, TextureType::HERO2D, std::string(CommonMethod::GetHeroQualityFrameName(quality)), "");
  heroName = std::string(TableHeroBlo::GetHeroName(heroId));
}

void MSeaFormationItem::UpdateData(const msg::Ref<msg::PlayerFormation>& formation, int64_t power, int formationIndex) {
  // A missing crew, or one whose formation has no places in the table, is drawn in the default
  // formation, so there are still places to fill.
  const bool isKnown = formation && !TableFormationPosBlo::GetPosByID(formation->formationId).empty();
  const int formationId = isKnown ? int{formation->formationId} : FormationData::DEFAULT_ARRAY_ID;
  title = T("MSea_Crew", formationIndex + 1);
  fightPower = power;
  places.Show(TableFormationPosBlo::GetPosByID(formationId), [&](MSeaFormationPlace& place, int battlePos, int slot) {
    const auto item = formation ? Find(formation->formationItems, &msg::FormationItem::battlePos, battlePos) : nullptr;
    place.SetHero(item ? int{item->heroId} : 0, item ? int{item->fashionId} : 0);
    // Passes on the slot, not the battle position. UpdateFormationItem looks the place up again by
    // slot, so it needs the very formation id that was drawn here.
    place.chooses = [this, slot, formationId](bool isAdd) { chooses(slot, formationId, isAdd); };
  });
}

void MSeaAddHero::Open(int index, int slotIndex, int formationId, bool isAdd) {
  // Kept until a hero is chosen, as OnClickFunc learns only who it is.
  m_index = index;
  m_slotIndex = slotIndex;
  m_formationId = formationId;
  m_isAdd = isAdd;
  node.SetActive(true);
  const Heroes free = Data<MysteriousSeaCommon>().UnGoBattleHeroes();
  nobody.SetActive(free.empty());
  content.Show(free, [this](SwitchHeroCell& cell, const auto& hero) {
    cell.SetData(hero, {.button = "MSea_TakeAboard"}, [this](const auto& chosen) { OnClickFunc(*chosen); });
  });
}

void MSeaAddHero::OnClickFunc(const HeroData& hero) {
  // Sends the complete crew and not just the change. The list closes without waiting for the
  // reply.
  Ask(msg::CSMSeaUpdateFormation{
      .index = m_index,
      .formations = Data<MysteriousSeaCommon>().UpdateFormationItem(m_index, m_slotIndex, m_formationId, hero, m_isAdd),
      .formationId = m_formationId});
  Close();
}

void MSeaFormation::OnCreate() {
  for (int index = 0; index < formationItems.Count(); ++index) {
    // The index is captured by value, so each crew keeps its own number after the loop ends.
    formationItems[index].chooses = [this, index](int slotIndex, int formationId, bool isAdd) {
      SeaAddHero->Open(index, slotIndex, formationId, isAdd);
    };
  }
}

void MSeaFormation::DoOpen() {
  QXPage::DoOpen();
  SeaAddHero.SetActive(false);
  // The message itself isn't read here: ShowFormations takes the crews from MysteriousSeaCommon,
  // which must have handled the same message first.
  On([this](const msg::SCMSeaFormations&) { ShowFormations(); });
  On([this](const msg::SCMSeaUpdateFormation&) { ShowFormations(); });
  // Draws what is already held, so the page isn't blank until the reply to the request below.
  ShowFormations();
  Ask(msg::CSMSeaFormations{});
  // Who was invited enters by the room of their friend.
  for (const auto* way : {&singleChallenge, &createRoom, &quickMatch})
    way->SetActive(!Data<MysteriousSeaCommon>().isInvited);
}

void MSeaFormation::ShowFormations() {
  const auto& sea = Data<MysteriousSeaCommon>();
  for (int index = 0; index < formationItems.Count(); ++index) {
    const auto* power = At(sea.PlayerFormationFightPowerList, index);
    // Crews the server hasn't told of are drawn empty, with a power of 0.
    formationItems[index].UpdateData(At(sea.PlayerFormationList, index), power ? *power : 0, index);
  }
}

void MSeaFormation::OnClickSingleChallenge() {
  Ask(msg::CSCreateMSea{.selectLevel = Data<MysteriousSeaCommon>().SelectedLevel});
}

// Opens the same page as matching does, but with the player as captain.
void MSeaFormation::OnClickCreateRoom() { OpenPage("MysteriousSeaTeam", MysteriousSeaTeamParam{.captain = true}); }
void MSeaFormation::OnClickMatching() { OpenPage("MysteriousSeaTeam"); }

template ClassInfo& ClassInfo::Of<MSeaFormationPlace>();
template ClassInfo& ClassInfo::Of<MSeaFormationItem>();
template ClassInfo& ClassInfo::Of<MSeaAddHero>();
