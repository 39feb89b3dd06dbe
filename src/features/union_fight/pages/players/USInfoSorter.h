#pragma once
#include "features/union_fight/units/UnionFightPlayer.h"
#include "protocol/union_sea_fight.h"

// A player in the lists of a sea fight: what the server has counted, and the ship.
struct UFSortInfo {
  msg::Ref<msg::USFClientPlayerFightInfo> fightInfo;
  Handle<UnionFightPlayer> fightPlayer;
};

// The player's own ship, and those that still sail, come first. Of the rest, more is first.
enum class USInfoSortElement { Self, Alive, Kill, Power, Death, Assist };

namespace USInfoSorter {
using Priority = std::vector<USInfoSortElement>;
const Priority& DefaultPriority();

std::vector<UFSortInfo> CreateSortInfos(const std::vector<msg::Ref<msg::USFClientPlayerFightInfo>>& fightInfos);
void SortInfos(std::vector<UFSortInfo>& playerInfos, const Priority& sortPriority);
void SortClick(std::vector<UFSortInfo>& infos, Priority& priority, USInfoSortElement first);
}
