/*
 * Keeps a run's stages, heroes and formation, and stores the formation on the device. Presses come
 * in through SelectFormationPos and SelectDownHeros, which change the places and then tell the
 * pages by an event. Two records must agree: the heroes in the formation's slots and the setFight
 * and subHero flags in heros. UpHero and DownHero change both together, while loading writes only
 * the slots, so MarkPlaced has to follow it.
 */
#include "features/challenges/bloody_fight/BFRun.h"

#include "base/Log.h"
#include "base/Parse.h"
#include "data/player/PlayerData.h"
#include "data/player/PlayerRoleData.h"
#include "features/challenges/bloody_fight/BloodyFightData.h"
#include "features/challenges/Events.h"
#include "framework/events/EventManager.h"
#include "framework/storage/DataSave.h"
#include "queries/TableFormationInfoBlo.h"
#include "tables/TableTextBlo.h"
#include "ui/boxes/Confirm.h"

// Parts of the stored keys; changing one would lose the formations already saved.
static constexpr const char *layoutKey = "FormationArrayId", *fighterKey = "Solt", *assistantKey = "SubSolt";

static void TellOfFormation() { EventManager::TriggerEvent(CommonEvent::ON_BF_FORMATION_CHANGE); }

int BFRun::GetCurTollgateId(bool processing) const {
  // With no current stage the answer depends on the caller: -1 while processing, otherwise the
  // last stage. Without stages it is 0 either way.
  if (const auto* current = Find(tollgates, &BFTollgateData::state, BFTollgateData::Current))
    return current->tollgateId;
  if (tollgates.empty()) return 0;
  return processing ? -1 : tollgates.back().tollgateId;
}

const BFChangedTollgateRecord* BFRun::GetChangedTollgate(int tollgateId) const {
  const auto found = changedTollgates.find(tollgateId);
  // Null when there is no record for the stage.
  return found == changedTollgates.end() ? nullptr : &found->second;
}

// Always gives three numbers: {3, 2} becomes {3, 2, 0}, and of five only the first three are kept.
std::array<int, 3> BFRun::StarsOf(std::span<const int> progresses) {
  std::array<int, 3> stars{};
  std::copy_n(progresses.begin(), std::min(progresses.size(), stars.size()), stars.begin());
  return stars;
}

// ---- Heroes

BFHeroData* BFRun::GetHero(int heroId) {
  const auto found = heros.find(heroId);
  if (found != heros.end()) return &found->second;
  // A missing hero is logged as an error here, so methods that expect unknown ids search heros
  // themselves.
  Log::Error("Can not get hero ID:{}", heroId);
  return nullptr;
}

std::vector<const BFHeroData*> BFRun::GetAllHerosWithOrdered() const {
  std::vector<const BFHeroData*> ordered;
  for (const auto& [id, hero] : heros) ordered.push_back(&hero);
  // Sorts upwards by three keys: those who are out come last, as false sorts before true, then
  // higher quality and greater power come first through the minus sign. Equal heroes keep their
  // order in heros.
  std::ranges::stable_sort(ordered, {}, [](const BFHeroData* hero) {
    const auto own = Role().GetHeroData(hero->heroId);
    return std::tuple(hero->state == BFHeroData::Out, own ? -own->heroQuality : 0, own ? -own->GetFightPower() : 0);
  });
  return ordered;
}

bool BFRun::HasUnfitHero() const {
  // False without a formation. Slots whose id is not among the run's heroes do not count.
  return formation && std::ranges::any_of(formation->battleHeros, [this](const BattleSlot& slot) {
           const auto found = heros.find(slot->GetHeroId());
           return found != heros.end() && found->second.state != BFHeroData::Ready;
         });
}

// ---- The formation

void BFRun::AutoSetArrowPos() {
  // Stays 0 when no place is empty. With places 1 and 2 taken and 3 empty it becomes 3.
  arrowPos = 0;
  for (int pos = 1; const auto slot = GetSoltHero(pos); ++pos) {
    if (!slot->battleHero) return void(arrowPos = pos);
  }
}

void BFRun::UpHero(int heroId) {
  // Throws for an unknown id; SelectDownHeros has looked the hero up before it calls this.
  BFHeroData& hero = heros.at(heroId);
  const auto own = Role().GetHeroData(heroId);
  if (hero.setFight || !own) return;
  const auto slot = GetSoltHero(arrowPos);
  if (!slot) return Tip(T("Enough_Up_Heros"));
  // A place that is taken is not overwritten; it has to be emptied first.
  if (slot->battleHero) return;
  slot->SetBattleHero(own);
  hero.setFight = true;
  // Follows the filling of the slot, or the search would find the same place again.
  AutoSetArrowPos();
}

// Works without a formation and for a hero who is not placed. The arrow is left alone, so the
// caller decides where it goes.
void BFRun::DownHero(int heroId) {
  const auto hero = heros.find(heroId);
  const auto slot = formation ? formation->GetHeroByHeroId(heroId) : nullptr;
  if (slot) slot->CleanHero();
  if (hero != heros.end()) hero->second.setFight = false;
}

void BFRun::SelectFormationPos(int pos) {
  const auto slot = GetSoltHero(pos);
  if (!slot) return;
  if (slot->battleHero) DownHero(slot->GetHeroId());
  // The arrow goes to the pressed place even if an earlier one is empty, so the next hero fills
  // this one.
  arrowPos = pos;
  TellOfFormation();
}

void BFRun::SelectDownHeros(int heroId, bool canRevive) {
  const BFHeroData* hero = GetHero(heroId);
  // Assistants are ignored here; they can't be made fighters by a press.
  if (!hero || hero->subHero) return;
  if (hero->state == BFHeroData::Ready) {
    UpHero(heroId);
    return TellOfFormation();
  }
  // Only a request is sent, so the hero's state does not change here.
  if (hero->state == BFHeroData::Fallen && canRevive) return BloodyFight().CSBloodyFightReviveHero(heroId);
  Tip(T("Hero_Resting"));
}

// Swaps the slots into the order that the layout lists. With places {2, 1, 3} and slots at 1, 2,
// 3, the first step swaps the first two and the rest already fit. Needs a formation.
void BFRun::OrderSlots() {
  auto& slots = formation->battleHeros;
  const auto places = TableFormationInfoBlo::GetIndexByFormationId(formation->curArrayId);
  for (size_t i = 0; i < std::min(places.size(), slots.size()); ++i) {
    const auto wanted = std::ranges::find(slots, places[i], &BattleHeroData::battlePos);
    if (wanted != slots.end()) std::swap(slots[i], *wanted);
  }
}

void BFRun::UpdateFormation() {
  if (!formation) return;
  // The slots are put in order first, then the first empty one is sought, and the pages hear of it
  // last.
  OrderSlots();
  AutoSetArrowPos();
  TellOfFormation();
}

bool BFRun::MayFight(int heroId) const {
  const auto hero = heros.find(heroId);
  return hero != heros.end() && hero->second.state == BFHeroData::Ready &&
         FieldOr(Role().GetHeroData(heroId), &HeroData::level, 0) >= RequiredHeroLevel();
}

void BFRun::UpdateFormationData() {
  for (const auto& hero : formation->GetAllBattleHeros()) {
    // Heroes unknown to the run stay where they are; known ones leave if they are not ready or
    // below the stage's level.
    if (GetHero(hero->heroId) && !MayFight(hero->heroId)) DownHero(hero->heroId);
  }
}

bool BFRun::IsPlaced(int heroId) const {
  // Fighters and assistants both count, which keeps one hero from being restored to two places.
  return formation->GetHeroByHeroId(heroId) || Find(formation->GetAllSubBattleHeros(), &HeroData::heroId, heroId);
}

void BFRun::MarkPlaced() {
  for (auto& [id, hero] : heros) {
    // Both flags are worked out anew for every hero, so marks of those who have left are cleared
    // as well.
    hero.setFight = formation->GetHeroByHeroId(id) != nullptr;
    hero.subHero = Find(formation->GetAllSubBattleHeros(), &HeroData::heroId, id) != nullptr;
  }
}

void BFRun::RestoreFormation() {
  // The first call makes a formation with the default layout; later calls keep the same object.
  if (!formation) {
    formation = std::make_shared<FormationData>(1, FormationData::DEFAULT_ARRAY_ID);
    formation->Unlock();
    formation->SetSelect(true);
  }
  // The stored formation is loaded only once a raid is chosen, and then cleared of those who may
  // not fight.
  if (selectedRaidId != 0) {
    LoadFormationDataFromLocal();
    UpdateFormationData();
  }
  // Loading fills the slots without touching the flags, so they are set from the finished
  // formation.
  MarkPlaced();
  AutoSetArrowPos();
}

// ---- What is kept on this device

std::string BFRun::KeyOf(std::string_view name) const { return fmt::format("{}{}{}", Me().playerId, storedAs, name); }

int BFRun::StoredId(std::string_view slot, int place) const {
  // Nothing stored gives -1, which also marks an empty place; text that is no number gives 0.
  return text::ParseOr(DataSave::Instance().GetValue(KeyOf(fmt::format("{}{}", slot, place)), "-1"), 0);
}

void BFRun::SaveFormationDataToLocal() const {
  if (!formation) return;
  auto& store = DataSave::Instance();
  // Lives to the end of the method, so it covers all the writes below.
  const SettingsFile::Batch batch(store);
  const auto keep = [&](std::string_view slot, int place, const auto& held) {
    store.SetValue(KeyOf(fmt::format("{}{}", slot, place)),
                   held && held->battleHero ? fmt::to_string(held->battleHero->heroId) : "-1");
  };
  store.SetValue(KeyOf(layoutKey), fmt::to_string(formation->curArrayId));
  for (int place = 0; place < PlayerRoleData::formationSlotNum; ++place) {
    // Whoever has fallen, or is too weak for this stage, keeps an empty place: they come back with the next raid.
    const auto fighter = formation->GetHeroBySoltIndex(place);
    const int before = StoredId(fighterKey, place);
    const bool isTaken = fighter && fighter->battleHero;
    // An empty place is written only if its stored hero could fight, and so was taken out, or now
    // stands elsewhere. If hero 7 was stored here and has fallen, the 7 stays stored and returns
    // when fit.
    if (isTaken || MayFight(before) || IsPlaced(before)) keep(fighterKey, place, fighter);
    // Assistants are written every time, so an empty seat replaces what was stored.
    keep(assistantKey, place, Find(formation->subBattleHeros, &SubBattleHeroData::pos, place));
  }
}

// None for one who has left, does not take part or stands somewhere already.
std::shared_ptr<HeroData> BFRun::StoredHero(std::string_view slot, int place) {
  const int heroId = StoredId(slot, place);
  std::shared_ptr<HeroData> own;
  // Uses contains rather than GetHero, since -1 for an empty place is normal and no error.
  if (!heros.contains(heroId) || !Role().CantianHero(heroId, own)) return nullptr;
  return IsPlaced(heroId) ? nullptr : own;
}

void BFRun::LoadFormationDataFromLocal() {
  const auto arrayId = text::Parse<int>(DataSave::Instance().GetValue(KeyOf(layoutKey), "-1"));
  // A layout that can't be read or is not known ends the loading and leaves the formation as it
  // is.
  if (!arrayId || !Role().GetArrayDataById(*arrayId)) return;
  formation->OnArrayIdChange(*arrayId);
  OrderSlots();
  // All places are emptied before the first is filled, because StoredHero refuses a hero who still
  // stands somewhere.
  for (const auto& slot : formation->battleHeros) slot->CleanHero();
  for (const auto& slot : formation->subBattleHeros) slot->CleanHero();
  for (int place = 0; place < PlayerRoleData::formationSlotNum; ++place) {
    // Filled one by one, so a hero stored twice gets only the first place; at the same number the
    // fighter goes before the assistant.
    if (const auto slot = formation->GetHeroBySoltIndex(place)) slot->SetBattleHero(StoredHero(fighterKey, place));
    const auto assistant = StoredHero(assistantKey, place);
    const auto seat = assistant ? formation->GetSubHeroByPos(place) : nullptr;
    if (!seat) continue;
    seat->SetBattleHero(assistant);
    seat->SetPos(place);
  }
}
