#include "common/SceneChecks.h"
#include "common/Walks.h"
#include "data/player/PlayerData.h"
#include "data/player/SceneInfoData.h"
#include "data/scenes/SceneNpcExtraData.h"
#include "queries/TableSceneBlo.h"
#include "scene/auto_path/AutoPathHelper.h"

namespace {
// Of two NPCs the one with the lower rank is the better; of equals the first in the table.
struct Rank {
  int levelsBelow = 0;  // how far the levels that it serves lie below the player's
  bool isElsewhere = false;
  double squaredDistance = 0;  // within the same scene

  auto operator<=>(const Rank&) const = default;
};

// None for an NPC who serves no levels, or only higher ones.
std::optional<int> LevelsBelow(int npcId, int level) {
  const auto* extra = SceneNpcExtraData::Instance().GetCachedNpcExtraData(npcId);
  if (!extra || extra->dailyTaskLevelRange.IsEmpty()) return std::nullopt;
  if (extra->dailyTaskLevelRange.IdInRange(level)) return 0;
  const int below = level - extra->dailyTaskLevelRange.UpperBound();
  return below > 0 ? std::optional(below) : std::nullopt;
}

std::optional<Rank> RankOf(const TableSceneNpc& npc, int sceneId, Vec2 from, const CommonMethod::NpcSearch& search) {
  const auto* area = TableSceneBlo::GetTableSceneArea(npc.sceneId, npc.positionId);
  const bool isElsewhere = npc.sceneId != sceneId;
  if (!area || (search.onlyCurrentScene && isElsewhere)) return std::nullopt;
  if (std::ranges::count(Data<SceneInfoData>().openSceneMapIds, npc.sceneId) == 0) return std::nullopt;
  if (search.onlyTeleportable && !CommonMethod::HavedGoToScene(npc.sceneId)) return std::nullopt;

  const auto below = search.checkLevelRange ? LevelsBelow(npc.id, search.levelOverride.value_or(Me().level)) : 0;
  if (!below) return std::nullopt;
  if (*below > 0) return Rank{.levelsBelow = *below};  // among these the place does not count
  if (isElsewhere) return Rank{.isElsewhere = true};
  const double x = area->centerX - from.x, z = area->centerZ - from.y;
  return Rank{.squaredDistance = x * x + z * z};
}
}

const TableSceneNpc* CommonMethod::GetTableNearestNpcByType(int npcType, const NpcSearch& search) {
  const ScenePosition here = AutoPathHelper::GetPlayerCurrentScenePosition();
  return GetTableNearestNpcByType(npcType, here.sceneId, here.position.x, here.position.z, search);
}

const TableSceneNpc* CommonMethod::GetTableNearestNpcByType(int npcType, int sceneId, float x, float z,
                                                            const NpcSearch& search) {
  const TableSceneNpc* best = nullptr;
  Rank bestRank;
  for (const TableSceneNpc* npc : TableSceneBlo::GetTotalTableSceneNpc()) {
    const auto rank = npc->type == npcType ? RankOf(*npc, sceneId, {x, z}, search) : std::nullopt;
    if (!rank || (best && *rank >= bestRank)) continue;
    best = npc;
    bestRank = *rank;
  }
  return best;
}
