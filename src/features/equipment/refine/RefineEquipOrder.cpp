/*
 * Decides which pieces a tab offers and in what order. CanWorkOn is the filter. Sort gives each
 * piece a Rank, an array compared from its first number to its last with the lowest in front, so a
 * value that should be high first goes in negated.
 */
#include "features/equipment/refine/RefineEquipOrder.h"

#include "base/Find.h"
#include "data/heroes/HeroData.h"
#include "data/player/PlayerRoleData.h"
#include "features/equipment/upgrade/EquipLevelJumpUtility.h"
#include "tables/TableEquipment.h"

using enum RefineTabType;

bool RefineEquipOrder::CanWorkOn(RefineTabType tab, const EquipData& piece) {
  // A piece without a table row counts as 0, which keeps it out of ReIdentify and Upgrade.
  const auto row = [&](int TableEquipment::* column) { return FieldOr(piece.dictData, column, 0); };
  const bool isJumped = EquipLevelJumpUtility::IsEquipLevelJumped(piece);
  switch (tab) {
    case ReIdentify: return row(&TableEquipment::isCanreIdentify) != 0;
    case Upgrade: return row(&TableEquipment::EquipmentUpgradeSwitch) == 1 && !isJumped;
    case ExpandHole: return piece.IsCanContinueExpandHole();
    case Enhance: return piece.isUREquip > 0;
    case Promote: return piece.CanPromote() && !isJumped;
    case Resonance: return piece.CanResonance();
    default: return true;
  }
}

namespace {
using Rank = std::array<int64_t, 6>;  // the lowest comes first

// Fighters first, in their order.
Rank WornRank(const EquipData& piece) {
  // Needs an owner, so it is called only for worn pieces. Slot 2 gives {0, 2, type}; a hero
  // without a slot gets 100 and comes after the fighters.
  const int slot = Role().GetSoltIndexByHeroId(piece.owner->heroId);
  return {0, slot < 0 ? 100 : slot, piece.equipType};
}

Rank RankOf(const EquipData& piece, RefineTabType tab, bool isTarget) {
  const bool isWorn = piece.IsEquiped();
  const auto quality = static_cast<int64_t>(piece.quality), score = ToInt<int64_t>(piece.equipScore);
  const int64_t level = piece.useLevel, refined = piece.refineLevel;
  switch (tab) {
    case Refine:
    case Gem:
    case Punch:
    // The leading 0 or 1 puts worn pieces before the rest. Among the rest, level 60 becomes -60
    // and comes before level 50.
    case ReIdentify: return isWorn ? WornRank(piece) : Rank{1, -level, -quality, -refined, -score};
    case ExpandHole: return isWorn ? WornRank(piece) : Rank{1, -piece.PunchHoleNum(), -quality, -refined, -score};
    case Melting: return {isWorn, quality, level, score};
    case Inherit:
      // The heir's list starts with the least refined pieces and prefers worn and better ones; the
      // giver's list is the exact reverse.
      return isTarget ? Rank{refined, !isWorn, -quality, -level, -score}
                      : Rank{-refined, isWorn, quality, level, score};
    case Enhance: return {!isWorn, piece.equipId};
    default: return {};
  }
}
}

void RefineEquipOrder::Sort(Equips& pieces, RefineTabType tab, bool isTarget) {
  std::vector<std::pair<Rank, std::shared_ptr<EquipData>>> ranked;
  for (auto& piece : pieces) ranked.emplace_back(RankOf(*piece, tab, isTarget), piece);
  // Pieces of equal rank keep the order they came in, which for tabs without a rank is the whole
  // list.
  std::ranges::stable_sort(ranked, {}, [](const auto& each) { return each.first; });
  std::ranges::transform(ranked, pieces.begin(), [](const auto& each) { return each.second; });
}
