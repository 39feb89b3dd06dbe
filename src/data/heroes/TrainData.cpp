/*
 * Turns the server's three training entries into two maps keyed by kind, then answers queries from
 * them. The strengthen track keeps a progress number for each level, while the spring track keeps
 * just the current level with its progress and expands them into a list on request. Later updates
 * touch only kinds that the constructor stored.
 */
#include "data/heroes/TrainData.h"

#include "protocol/hero.h"
#include "tables/TableConfig.h"

static constexpr size_t kinds = 3;

TrainData::TrainData(const std::vector<msg::Ref<msg::HeroNewTrainInfo>>& trainInfos) {
  // Any other count leaves both maps empty, so later updates are ignored and lookups find nothing.
  if (trainInfos.size() != kinds) return;
  for (const auto& info : trainInfos) {
    if (!info) continue;
    const auto type = static_cast<NewHeroTrainType>(info->trainType);
    // If a kind comes twice, its first entry stays.
    StrengthenInfos.try_emplace(type, info->strengthenLevelProgress);
    SpringInfos.try_emplace(type, info->spurtTrainLevel, info->spurtLevelProgress);
  }
}

void TrainData::RefreashStrengthenData(NewHeroTrainType type, int level, int progress) {
  const auto found = StrengthenInfos.find(type);
  if (found == StrengthenInfos.end()) return;
  auto& data = found->second.data;
  if (level < 1 || level > std::ssize(data)) return;
  int& held = data[static_cast<size_t>(level - 1)];
  if (held != TableConfig::hero_train_strength_max_progress) held = progress;
}

void TrainData::RefreashSpringData(NewHeroTrainType type, int level, int progress) {
  if (const auto found = SpringInfos.find(type); found != SpringInfos.end()) found->second = {level, progress};
}

const std::vector<int>* TrainData::GetStrengthenDataByType(NewHeroTrainType type) const {
  const auto found = StrengthenInfos.find(type);
  return found == StrengthenInfos.end() ? nullptr : &found->second.data;
}

CurHerosStrengthen TrainData::GetCurStrengthenDataByType(NewHeroTrainType type) const {
  const auto* data = GetStrengthenDataByType(type);
  if (!data) return {};
  const int full = TableConfig::hero_train_strength_max_progress;
  const auto open = std::ranges::find_if(*data, [=](int progress) { return progress != full; });
  if (open == data->end()) return {TableConfig::hero_train_strength_max_level, full};
  // With a full mark of 100 and {100, 40, 0}, the first open level is at index 1, which gives
  // level 2 with progress 40.
  return {static_cast<int>(open - data->begin()) + 1, *open};
}

std::optional<std::vector<int>> TrainData::GetSpringDataByType(NewHeroTrainType type) const {
  if (!SpringInfos.contains(type)) return std::nullopt;
  const auto [level, progress] = Spring(type);
  std::vector<int> all(static_cast<size_t>(std::max(TableConfig::hero_train_spring_max_level, 0)));
  for (int i = 0; i < std::ssize(all); ++i) {
    // With level 3 and progress 40, levels 1 and 2 are full, level 3 holds 40 and the rest hold 0.
    all[static_cast<size_t>(i)] = i < level - 1    ? TableConfig::hero_train_spring_max_progress
                                  : i == level - 1 ? progress
                                                   : 0;
  }
  return all;
}

HeroSpringTrain TrainData::Spring(NewHeroTrainType type) const {
  const auto found = SpringInfos.find(type);
  return found == SpringInfos.end() ? HeroSpringTrain{} : found->second;
}
