/*
 * Keeps the stored formations beside the one being edited, so that the two can be compared.
 * Replies are put into CommonFormations by type, and InitCurrentFormation loads one of them into
 * the working copy. Edits change only that copy and currentShipGuid. Before saving,
 * CheckCurrentData tests that it is complete and CheckFormationChage that it differs. currentType
 * decides which stored formation the lookups mean, so it has to be set before them.
 */
#include "features/union_fight/pages/formation/UFFormationData.h"

#include "data/formations/FormationWire.h"
#include "data/player/PlayerRoleData.h"
#include "network/Talk.h"
#include "tables/TableTextBlo.h"
#include "ui/GlobalLazyMessageManager.h"
#include "ui/pages/PageManager.h"

static const LoginDataEntry<UFFormationData> ufFormationDataEntry;

void UFFormationData::Listen() {
  On([this](const msg::SCGetCommonFormation& reply) { haveFormation = !reply.commonFormations.empty(); });
  // Whenever this message arrives it opens the dispose page, which takes the whole message as its
  // argument.
  On([](const msg::SCUSFBattleRoundInfo& reply) { OpenPage("UFDisposePage", UFDisposeArgs{reply}); });
}

int UFFormationData::NumberOf(int type) {
  using enum msg::CommonFormationType;
  return type == SEA_FIGHT_TYPE_1 ? 1 : type == SEA_FIGHT_TYPE_2 ? 2 : 0;
}

std::string UFFormationData::NameOf(int number) {
  return number == 1 ? T("uf_formation_one") : number == 2 ? T("uf_formation_two") : "";
}

const std::shared_ptr<FormationData>& UFFormationData::CurrentFormation() {
  // Created on first use and again after a reset, so callers always get a formation, though
  // perhaps one without heroes.
  if (!current) current = std::make_shared<FormationData>(1, FormationData::DEFAULT_ARRAY_ID);
  return current;
}

void UFFormationData::InitCurrentFormation(const msg::Ref<msg::CommonFormationData>& data) {
  // Nothing stored means starting afresh: the working copy is dropped, and CurrentFormation makes
  // an empty one when it is next needed.
  if (!data || !data->playerFormation) return current.reset();
  const auto& record = *data->playerFormation;
  // This call also makes sure that current exists, which the two lines below rely on.
  CurrentFormation()->OnArrayIdChange(record.formationId);
  current->SetHeroData(record.formationItems);
  current->SetSubHeroData(record.assistFormationItems);
}

bool UFFormationData::UpFormationData(int heroId) {
  const auto& slots = CurrentFormation()->battleHeros;
  for (size_t i = 0; i < slots.size(); ++i) {
    // Takes the first gap, not the end: with slots 0 and 2 filled the hero goes into slot 1, and
    // currentIndex becomes 1.
    if (slots[i]->battleHero) continue;
    slots[i]->SetBattleHero(Role().GetHeroData(heroId));
    currentIndex = static_cast<int>(i);
    return true;
  }
  return false;
}

void UFFormationData::DownFormationData(int heroId) {
  // A hero who is not in the formation has no slot, and the call then changes nothing.
  if (const auto slot = CurrentFormation()->GetHeroByHeroId(heroId)) slot->SetBattleHero(nullptr);
}

msg::PlayerFormation UFFormationData::GetPlayerFormationData() {
  auto record = ToWire(*CurrentFormation(), {.assists = WireOptions::All});
  // The fashion of assistants is cleared in the outgoing record only. CheckFormationChage does not
  // compare it, so it never counts as a change.
  for (const auto& assistant : record.assistFormationItems) assistant->fashionId = 0;
  return record;
}

msg::Ref<msg::CommonFormationData> UFFormationData::GetHaveBeenSetFormation() const {
  const auto found = CommonFormations.find(currentType);
  return found == CommonFormations.end() ? nullptr : found->second;
}

void UFFormationData::SetListCommonFormation(const msg::Ref<msg::CommonFormationData>& commonFormation) {
  // Nulls are kept out of the map because IsServing reads through its entries without a test.
  if (!commonFormation) return;
  CommonFormations[commonFormation->formationType] = commonFormation;
  haveFormation = true;
}

void UFFormationData::SetCurrentShipGuid() {
  if (const auto stored = GetHaveBeenSetFormation()) currentShipGuid = stored->shipGuid;
}

// Compares hero and place pair by pair, so order matters: heroes 11, 12 against 12, 11 differ even
// if each stands in the same place. Lists of different length differ as well.
template <class Item, class Place>
static bool AreSame(const std::vector<msg::Ref<Item>>& left, const std::vector<msg::Ref<Item>>& right, Place place) {
  return std::ranges::equal(left, right, [=](const auto& one, const auto& other) {
    return one->heroId == other->heroId && (*one).*place == (*other).*place;
  });
}

bool UFFormationData::CheckFormationChage() {
  // This local record hides the member of the same name; it is the working copy in the form in
  // which the server stores formations, so that like is compared with like.
  const auto current = GetPlayerFormationData();
  const auto stored = GetHaveBeenSetFormation();
  if (!stored || !stored->playerFormation) return currentShipGuid != -1 || !current.formationItems.empty();
  const auto& record = *stored->playerFormation;
  return stored->shipGuid != currentShipGuid || record.formationId != current.formationId ||
         record.captainPos != current.captainPos || record.autoSkillReleaseType != current.autoSkillReleaseType ||
         !AreSame(record.formationItems, current.formationItems, &msg::FormationItem::battlePos) ||
         !AreSame(record.assistFormationItems, current.assistFormationItems, &msg::AssistFormationItem::assistPos);
}

bool UFFormationData::CheckCurrentData() {
  const bool hasShip = currentShipGuid != -1, hasHeroes = CurrentFormation()->GetBattleHeroCount() > 0;
  if (hasShip && hasHeroes) return true;
  // Names what is missing: the hero when there is a ship, the ship when there are heroes,
  // otherwise both.
  GlobalLazyMessageManager::Instance().CreateGlobalPopTip(hasShip     ? "uf_formation_noneHero"
                                                          : hasHeroes ? "uf_formation_noneShip"
                                                                      : "uf_formation_none");
  return false;
}

bool UFFormationData::IsServing(int heroId) const {
  for (const auto& [type, stored] : CommonFormations) {
    // The current type is skipped because its stored crew may already differ from the one being
    // edited. Entries without a crew record have nobody to find.
    if (type == currentType || !stored->playerFormation) continue;
    const auto& record = *stored->playerFormation;
    if (Find(record.formationItems, &msg::FormationItem::heroId, heroId)) return true;
    // Assistants count as serving too, not just the heroes in battle places.
    if (Find(record.assistFormationItems, &msg::AssistFormationItem::heroId, heroId)) return true;
  }
  return false;
}
