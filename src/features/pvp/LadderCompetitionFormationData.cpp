/*
 * Keeps one formation for each type and tracks which one is being edited. Server records become
 * FormationData through FormationOf, which never returns null, so lookups can use the stored
 * pointers directly.
 */
#include "features/pvp/LadderCompetitionFormationData.h"

static std::shared_ptr<FormationData> FormationOf(const msg::Ref<msg::PlayerFormation>& record) {
  const auto formation = std::make_shared<FormationData>(1, FormationData::DEFAULT_ARRAY_ID);
  if (record) formation->InitOtherBattleHero(*record);
  return formation;
}

std::shared_ptr<FormationData> LadderCompetitionFormationData::curFormationData() {
  // The lookup adds a null entry for a missing type; it is filled with an empty formation and
  // kept, so later calls return the same object.
  auto& formation = formationDataDict[curFormationType];
  if (!formation) formation = FormationOf(nullptr);
  return formation;
}

void LadderCompetitionFormationData::SetFormationData(
    const std::vector<msg::Ref<msg::CommonFormationData>>& commonFormations) {
  formationDataDict.Clear();
  for (const auto& record : commonFormations) {
    const auto type = CCommonFormationType(record->formationType);
    // A repeated type keeps its first record.
    if (!formationDataDict.Has(type)) formationDataDict.Add(type, FormationOf(record->playerFormation));
  }
}

void LadderCompetitionFormationData::UpdateFormaitonData(const msg::CommonFormationData& formationData) {
  // Does nothing if the edited type has no entry. Otherwise the pointer is replaced, so whoever
  // still holds the old formation keeps it unchanged.
  if (auto* formation = formationDataDict.Find(curFormationType))
    *formation = FormationOf(formationData.playerFormation);
}

// Goes through the types in map order and stops at the first formation with this hero; nullopt
// means the hero is free.
std::optional<CCommonFormationType> LadderCompetitionFormationData::Holding(int heroId) const {
  for (const auto& [type, formation] : formationDataDict) {
    if (formation->GetHeroByHeroId(heroId)) return type;
  }
  return std::nullopt;
}
