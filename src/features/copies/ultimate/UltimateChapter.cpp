/*
 * Builds a chapter's entries from the tables, applies the player's choices and stores them, with
 * the line-up, in DataSave. Init has to run first: it makes the formation and the difficulties,
 * takes the first difficulty and then lays the stored choices over it. Taking a difficulty makes
 * the other two lists anew, which is why the difficulty comes first wherever choices are restored.
 * SetEntry changes the lists and notifies UltimateChallengeData, but writes nothing to the store
 * itself.
 */
#include "features/copies/ultimate/UltimateChapter.h"

#include "base/Format.h"
#include "base/Parse.h"
#include "base/Text.h"
#include "data/player/PlayerData.h"
#include "data/player/PlayerRoleData.h"
#include "features/copies/ultimate/TableUltimateChallengeBlo.h"
#include "features/copies/ultimate/UltimateChallengeData.h"
#include "framework/storage/DataSave.h"
#include "queries/TableFormationInfoBlo.h"

using enum UltimateChapter::EntryType;

namespace {
constexpr int places = 5;
// Written for a place without a hero. Stored line-ups contain this text, so changing it would make
// old ones read differently.
const std::string nobody = "-999";

// Stops at the first id that the table lacks, and says whether there was none.
bool ReadEntries(std::string_view ids, bool areFixed, UltimateChapter::Entries& entries) {
  for (const auto id : text::Split(ids, ",")) {
    // An id that is not a number is looked up as 0.
    const auto* row = TableUltimateChallengeBlo::GetEntry(text::ParseOr(id, 0));
    if (!row) return false;
    // Fixed entries are in force from the start and carry the text for the result screen; optional
    // ones start unselected and without it.
    entries.push_back({.EntryId = row->entryId,
                       .Desc = row->desc,
                       .resultDesc = areFixed ? row->resultDesc : "",
                       .Value = row->integral,
                       .Selected = areFixed});
  }
  return true;
}

std::string IdOf(const std::shared_ptr<HeroData>& hero) { return hero ? std::to_string(hero->heroId) : nobody; }
std::shared_ptr<HeroData> HeroNamed(std::string_view id) { return Role().GetHeroData(text::ParseOr(id, -1)); }
}

void UltimateChapter::Init() {
  // The formation doubles as the mark that Init has run, so a second call keeps the line-up and
  // the choices.
  if (_FormationData) return;
  _FormationData = std::make_shared<::FormationData>(1, ::FormationData::DEFAULT_ARRAY_ID);
  _FormationData->isUnlcok = _FormationData->isSelected = true;

  auto& difficulties = _DifficultEntry.emplace();
  for (const auto* row : TableUltimateChallengeBlo::GetChapterInfos(ChapterId)) {
    // Selected is worked out before the row is added, so it is true for the first row alone: three
    // rows give true, false, false.
    difficulties.push_back({.EntryId = row->difficulty,
                            .Desc = row->diffDesc,
                            .Value = static_cast<float>(row->coefficient),
                            .Selected = difficulties.empty(),
                            .MinimumLevel = row->openLevel,
                            .baseIntegral = row->baseIntegral});
  }
  // Matches the first row, selected above, so that the other lists exist even when nothing has
  // been stored.
  TakeDifficulty(0);
  LoadEntry();  // or the next saving would put the defaults in place of what the player chose last time
}

// An index in the difficulty list is also an index in the table rows, because Init made the list
// from the same rows in the same order.
void UltimateChapter::TakeDifficulty(int index) {
  SetFixAndChanllengeEntry(TableUltimateChallengeBlo::GetChapterInfos(ChapterId), index);
}

void UltimateChapter::SetFixAndChanllengeEntry(std::span<TableUltimateChapter* const> tableChaps, int index) {
  const auto* row = At(tableChaps, index);
  // emplace starts with an empty list, so optional choices do not carry over from one difficulty
  // to the next. The optional entries are read only if all the fixed ones were found.
  if (row && ReadEntries(row->fixedEntry, true, _MutuallyExclusiveEntry.emplace()))
    ReadEntries(row->challengeEntry, false, _NonMutuallyExclusiveEntry.emplace());
}

UltimateChapter::Entries* UltimateChapter::List(EntryType entryType) {
  // The order must follow the EntryType enumerators, as the value is used as the index.
  const auto list = At(std::array{&_DifficultEntry, &_MutuallyExclusiveEntry, &_NonMutuallyExclusiveEntry},
                       static_cast<int>(entryType));
  // The first test is for a type outside the array, the second for a list that has not been built.
  return list && *list ? &**list : nullptr;
}

const UltimateChapter::Entries* UltimateChapter::GetEntryList(EntryType entryType) const {
  // The cast is harmless to a const chapter: List changes nothing, and the result is const again.
  return const_cast<UltimateChapter*>(this)->List(entryType);
}

const UltimateChapter::Entry* UltimateChapter::GetEntry(EntryType entryType, int index) const {
  const auto* entries = GetEntryList(entryType);
  return entries ? At(*entries, index) : nullptr;
}

int UltimateChapter::GetDiffEntryLevel() const {
  // Level 1 stands in while there is no list or no selected difficulty.
  return _DifficultEntry ? FieldOr(Find(*_DifficultEntry, &Entry::Selected), &Entry::EntryId, 1) : 1;
}

void UltimateChapter::SetEntry(EntryType entryType, int index, bool selected) {
  // A difficulty cannot be switched off, only replaced by another, or none would be left. An index
  // outside the list is ignored.
  if (!GetEntry(entryType, index) || (entryType == Difficult && !selected)) return;
  auto& entries = *List(entryType);
  if (entryType != NonMutuallyExclusive) {
    for (auto& entry : entries) entry.Selected = false;
  }
  entries[index].Selected = selected;
  // Choosing the current difficulty again also rebuilds the lists and so clears the optional
  // choices. The notification comes after this, so that listeners find the new lists.
  if (entryType == Difficult) TakeDifficulty(index);
  Data<UltimateChallengeData>().OnEntryChanged(entryType);
}

std::string UltimateChapter::EntryKey(EntryType entryType) const {
  // Player 7 and chapter 3 give "7,3UCDifficult". Renaming an enumerator would lose the choices
  // stored under its old name.
  return fmt::format("{},{}UC{}", Me().playerId, ChapterId, text::Of(entryType));
}

void UltimateChapter::SaveEntry() const {
  // Needs a name to live until the end of the method; an unnamed one would end before the first
  // write.
  const DataSave::Batch batch(DataSave::Instance());
  SaveEntry(Difficult);
  SaveEntry(NonMutuallyExclusive);
}

void UltimateChapter::LoadEntry() {
  const DataSave::Batch batch(DataSave::Instance());
  LoadEntry(Difficult);  // first: it makes the other lists anew
  LoadEntry(NonMutuallyExclusive);
}

void UltimateChapter::SaveEntry(EntryType entryType) const {
  const auto* entries = GetEntryList(entryType);
  // Fixed entries follow from the difficulty, so they are not stored.
  if (!entries || entryType == MutuallyExclusive) return;
  std::vector<std::string> items;
  // Three entries with the second selected become "1,0;2,1;3,0" if their ids are 1 to 3.
  for (const auto& entry : *entries) items.push_back(fmt::format("{},{:d}", entry.EntryId, entry.Selected));
  DataSave::Instance().SetValue(EntryKey(entryType), text::Join(items, ";"));
}

void UltimateChapter::LoadEntry(EntryType entryType) {
  auto* entries = List(entryType);
  if (!entries || entryType == MutuallyExclusive) return;
  const auto items = text::Split(DataSave::Instance().GetValue(EntryKey(entryType), ""), ";");
  if (items.size() != entries->size()) return;  // the table has changed since
  for (int i = 0; i < std::ssize(items); ++i) {
    const auto parts = text::Split(items[i], ",");
    if (parts.size() < 2) return;
    Entry& entry = (*entries)[i];
    // An entry whose id differs from the stored one keeps the state it has.
    if (text::ParseOr(parts[0], 0) != entry.EntryId) continue;
    entry.Selected = text::ParseOr(parts[1], 0) == 1;
    // Replaces only the other two lists, so entries stays valid while the loop goes on.
    if (entryType == Difficult && entry.Selected) TakeDifficulty(i);
  }
}

std::string UltimateChapter::FormationKey(std::string_view what, std::optional<int> place) const {
  // These keys are in the player's store already, so a change of format would lose the saved
  // line-ups.
  return fmt::format("{}{}UC{}{}", Me().playerId, ChapterId, what, place ? std::to_string(*place) : "");
}

void UltimateChapter::SaveFormatoin() {
  if (!_FormationData) return;
  auto& store = DataSave::Instance();
  const DataSave::Batch batch(store);
  const int arrayId = _FormationData->curArrayId;
  store.SetValue(FormationKey("FormationArrayId"), std::to_string(arrayId));
  const auto array = Role().GetArrayDataById(arrayId);
  // The layout's current level decides how many assistants there is room for.
  const auto* level = array ? TableFormationInfoBlo::GetFormationLvInfo(arrayId, array->CurLevel) : nullptr;
  if (!level) return;

  for (int p = 0; p < places; ++p) {
    const auto slot = _FormationData->GetHeroBySoltIndex(p);
    const auto hero = slot ? slot->battleHero : nullptr;
    store.SetValue(FormationKey("Solt", p), IdOf(hero));
    // Index and battle position are stored apart, since loading finds the slot by its position and
    // not by p.
    store.SetValue(FormationKey("SoltPos", p), hero ? std::to_string(slot->battlePos) : nobody);

    const auto assist = _FormationData->GetSubHeroByPos(p);
    // With room for 2 assistants, places 0 and 1 store who stands there, while 2 to 4 store nobody
    // and are emptied.
    if (p < level->assistHeroNum) {
      store.SetValue(FormationKey("SubSolt", p), assist ? IdOf(assist->battleHero) : "");
    } else {
      store.SetValue(FormationKey("SubSolt", p), nobody);
      if (assist) assist->CleanHero();
    }
  }
}

void UltimateChapter::LoadFormation() {
  if (!_FormationData) return;
  auto& store = DataSave::Instance();
  const DataSave::Batch batch(store);
  const int arrayId = text::ParseOr(store.GetValue(FormationKey("FormationArrayId"), "-1"), -1);
  // Nothing has been stored, so the line-up stays as it is.
  if (arrayId == -1) return;
  // Comes before the slots are fetched, so that heroes go into the stored layout and not the
  // previous one.
  _FormationData->OnArrayIdChange(arrayId);
  for (const auto& slot : _FormationData->GetBattleHeros()) slot->CleanHero();  // or somebody would stand there twice

  for (int p = 0; p < places; ++p) {
    // A hero that the player's data does not have is passed over, and the place stays empty.
    if (const auto hero = HeroNamed(store.GetValue(FormationKey("Solt", p), nobody))) {
      const auto position = text::Parse<int>(store.GetValue(FormationKey("SoltPos", p), nobody));
      if (const auto slot = position ? _FormationData->GetHeroByBattlePos(*position) : nullptr)
        slot->SetBattleHero(hero);
    }

    const auto assistant = store.GetValue(FormationKey("SubSolt", p), nobody);
    const auto assist = _FormationData->GetSubHeroByPos(p);
    if (!assist) continue;
    // The stored mark empties the place, whereas an id for which no hero is found leaves it alone.
    if (assistant == nobody) {
      assist->CleanHero();
    } else if (const auto hero = HeroNamed(assistant)) {
      assist->battleHero = hero;
      assist->pos = p;
    }
  }
}
