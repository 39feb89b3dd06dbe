#pragma once
#include "protocol/Ref.h"
#include "scene/SceneBase.h"

namespace msg {
struct RaidCopyData;
}

struct SceneRaidRunMapParam {
  bool needConfig = true;  // false after a won fight: the level stands as it was left, with the player at `startPos`
  Vec3 startPos{};
  int runMapId = 0;
  msg::Ref<msg::RaidCopyData> RaidCopy{};
};

// A level that the client builds and runs by itself. For the server the player stays where they were.
class SceneRaidRunMap : public SceneBase {
 public:
  SceneRaidRunMapParam raidCopyParam;

  void Init(const TableSceneClient& row, Any extra) override;
  void Destroy() override;
  std::string_view PageName() const override { return "MainSceneCopy1"; }
  void OnClickMonster(Monster* monster) override;

 private:
  void OnResourcesLoaded() override;
  void OnBeginBattle() override;
  void OpenScenePage() override;
  bool KeepsLoadingScreen() const override;
  Routine BuildLevel();

  bool hasLeftForFight = false;
};
