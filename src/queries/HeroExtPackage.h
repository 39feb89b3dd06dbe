#pragma once
#include <span>
#include <string>

#include "tables/ItemStrings.h"

struct TableAutoChessExtraHeroPack;
namespace msg {
struct AutochessExtraPackInfo;
struct AutochessTryUseHeroInfo;
}

// A hero of a package that the shop sells.
struct PackageHero {
  int heroId = 0;
  std::string_view frameName{};
  msg::Ref<msg::ItemBase> itemBase{};  // for the icon
  bool isGetted = false;
  bool IsTryUsing = false;  // lent to the player until `tryUseEndTime`
  int64_t tryUseEndTime = 0;
};

// A package of heroes as its page shows it: what the table says, until the server's data arrives.
struct HeroExtPackage {
  explicit HeroExtPackage(const TableAutoChessExtraHeroPack& row);
  void RefreshServerData(const msg::AutochessExtraPackInfo& serverData, std::span<const int> gettedHeros,
                         std::span<const msg::Ref<msg::AutochessTryUseHeroInfo>> tryUseHeros);

  int packageId = 0;
  std::string_view packageName{}, packageIcon{}, packageBg{};
  msg::Ref<msg::ItemBase> coinItemBase{};
  bool isGetted = false, isUsed = false;
  std::vector<PackageHero> heros{};
};
