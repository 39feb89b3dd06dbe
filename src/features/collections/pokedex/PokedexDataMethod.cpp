/*
 * Sorts the heroes of the manual into groups by formation and by quality, and keeps the result for
 * the length of a login. A build goes through every selector of both tags, gathers the heroes that
 * match, and stores the group with its sorted previews. BuildCache can prepare this ahead, on the
 * spot or handed over; a lookup of previews that finds no cache builds it itself. Once built, the
 * cache also decides which selectors are offered.
 */
#include "features/collections/pokedex/PokedexDataMethod.h"

#include "base/Clock.h"
#include "base/Find.h"
#include "base/HandOver.h"
#include "base/Log.h"
#include "base/Numbers.h"
#include "data/LoginDataOf.h"
#include "tables/TableHero.h"
#include "tables/TableHeroGroup.h"

using enum PokedexGroupTag;
using Selector = PokedexHeroSelectorData;
using Group = PokedexDataMethod::Group;

namespace {
struct CacheState {
  bool isBuilding = false;
  std::optional<std::vector<Group>> groups;
};
struct Cache : LoginDataOf<CacheState> {};
const LoginDataEntry<Cache> pokedexDataMethodEntry;

Selector::List EverySelector(PokedexGroupTag tag) {
  using enum msg::HeroQuality;
  // The same -1 that GroupData::isGroup gives rows that are no heroes.
  constexpr int noHeroes = -1;
  constexpr int qualities[] = {ultrarare, superiorrare, superrare, rare, noHeroes};
  Selector::List selectors;
  if (tag == kFormation) {
    for (auto* row : tableHeroGroupDao) selectors.push_back({{.groupTag = tag, .groupInfo = row}});
  } else if (tag == kQuality) {
    for (const int quality : qualities) selectors.push_back({{.groupTag = tag, .qualityInfo = quality}});
  }
  return selectors;
}

const Group* GroupOf(const Selector& selector, const std::vector<Group>& groups) {
  return Find(groups, [&](const Group& group) { return group.selector.isSameGroup(selector); });
}

void AddGroup(const Selector& selector, std::vector<Group>& groups) {
  PokedexDataMethod::Previews previews;
  for (const auto* row : tableHeroDao) {
    if (row->heroInManual == 1 && selector.InGroup(row->heroId))
      previews.push_back(std::make_shared<PokedexHeroPreviewData>(row->heroId));
  }
  // An empty group is not stored, which is how GetAllSelectorData can tell which selectors to
  // leave out.
  if (previews.empty()) return;
  if (GroupOf(selector, groups)) throw BadArgument("two hero groups have the same id");
  SortBy(previews, [](const auto& a, const auto& b) { return PokedexHeroPreviewData::SortHeroPreviewData(*a, *b); });
  groups.push_back({selector, std::move(previews)});
}
}

bool PokedexDataMethod::VaildBuildCacheOperation() {
  if (Data<Cache>().isBuilding) Log::Error("Pokedex cache is Building!");
  return !Data<Cache>().isBuilding;
}

void PokedexDataMethod::BuildCache(Callback<void(bool)> onFinish, bool mutilThread) {
  if (!VaildBuildCacheOperation()) return onFinish(false);
  Data<Cache>().isBuilding = true;
  if (mutilThread) {
    // onFinish is copied into the lambda, which may run after this call has returned.
    HandOver::Add([onFinish] { BuildAllCache(onFinish); });
  } else {
    BuildAllCache(onFinish);
  }
}

void PokedexDataMethod::BuildAllCache(const Callback<void(bool)>& onFinish) {
  if (!Data<Cache>().isBuilding) return onFinish(false);  // the login has ended meanwhile
  const double start = TheClock().Real();
  const bool worked = BuildGrouppingCacheInternal();
  if (worked) Log::Info("[Pokedex Build Time]{}", TheClock().Real() - start);
  // Cleared before onFinish, so that the callback may start another build.
  Data<Cache>().isBuilding = false;
  onFinish(worked);
}

bool PokedexDataMethod::BuildGrouppingCacheInternal() {
  // Set before the guarded work, so groups has a value even after a failed build and
  // PokedexGrouppingCache can dereference it.
  auto& groups = Data<Cache>().groups.emplace();
  return Guarded("构建图鉴缓存数据失败", [&] {
    for (const auto tag : {kFormation, kQuality}) {
      for (const auto& selector : EverySelector(tag)) AddGroup(selector, groups);
    }
    Log::Info("Build Pokedex Data Done...");
    Log::Info("Pokedex Map Key:{}", groups.size());
  });
}

const std::vector<Group>& PokedexDataMethod::PokedexGrouppingCache() {
  if (!Data<Cache>().groups) BuildGrouppingCacheInternal();
  return *Data<Cache>().groups;
}

PokedexDataMethod::Previews PokedexDataMethod::GetPreviewDataBySelectorData(const Selector& selector) {
  // A selector without a group gives an empty list.
  return FieldOr(GroupOf(selector, PokedexGrouppingCache()), &Group::previews, {});
}

Selector::List PokedexDataMethod::GetAllSelectorData(PokedexGroupTag tag) {
  const auto& groups = Data<Cache>().groups;
  // Before a build all selectors pass; afterwards a quality with no hero in the manual drops out,
  // so five may become four.
  return All(EverySelector(tag), [&](const Selector& selector) { return !groups || GroupOf(selector, *groups); });
}
