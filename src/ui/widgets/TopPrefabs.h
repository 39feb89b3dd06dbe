#pragma once
#include "engine/templates/Ui.h"
#include "ui/widgets/AssetAutoReleasePool.h"

class Template;

// Puts the amounts that the player wants to see onto a page: coins, diamonds, fight power and others.
class TopPrefabs : public Component {
 public:
  void OnStart() override;

 private:
  struct Widget {
    Widget(TopPrefabs* owner, const char* name, const char* offsetName, const char* prefab)
        : shown(owner, name), offset(owner, offsetName), prefab(prefab) {}
    Setting<bool> shown;
    Setting<Vec3> offset;
    const char* prefab;
  };

  void AddTopPrefab(const Template* prefab, const Vec3& offset);

  Ui<Node> parent{this, "parent"};
  Setting<std::string> topPrefabsFolderPath{this, "topPrefabsFolderPath", "restobundle/Pages/TopPrefabs/"};
  Widget widgets[8] = {{this, "coin", "coinOffset", "CoinPrefab"},
                       {this, "diamondLock", "diamondLockOffset", "DiamondLockPrefab"},
                       {this, "diamond", "diamondOffset", "DiamondPrefab"},
                       {this, "fightPower", "fightPowerOffset", "FightPowerPrefab"},
                       {this, "goldBag", "goldBagOffset", "GoldBagPrefab"},
                       {this, "goldBullion", "goldBullionOffset", "GoldBullionPrefab"},
                       {this, "reputation", "reputationOffset", "ReputationPrefab"},
                       {this, "strength", "strengthOffset", "StrengthPrefab"}};
  AssetAutoReleasePool prefabs;
};
extern template ClassInfo& ClassInfo::Of<TopPrefabs>();
