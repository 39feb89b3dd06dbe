#pragma once
#include "features/union_fight/views/map/UFBigMapEntities.h"
#include "protocol/Ref.h"
#include "render/page_models/HeldAsset.h"
#include "ui/pages/QXPage.h"

struct TableSceneClient;

namespace msg {
struct USFClientCampInfoChange;
}

// The whole sea fight from above: fortresses and ships, the own ship's way, and how the camps stand.
class UFBigMapPage : public QXPage {
 public:
  static constexpr auto Intended = "overlap";  // ships sail where they like
  static constexpr Vec2 OffTheMap{10000, 10000};

  static void Sample();
  Vec2 WorldPosToMapUIPos(const Vec3& worldPos) const;  // from the middle of the map
  void DoOpen() override;
  void DoClose(bool) override { picture.Release(); }
  void OnFrame() override;

 private:
  Routine ShowMap();
  void SetupUI();
  void SetCampInfo(const msg::Ref<msg::USFClientCampInfoChange>& info);
  void SetFortressInfo();
  void SetPlayerToTargetRoute();

  Ui<RawImage> entityRoot{this, "entityRoot"};
  Cell<UFBigMapEntity_Fortress> Fortress{this, "Fortress"};
  Cell<UFBigMapEntity_Player> Player{this, "Player"}, Myself{this, "Myself"};
  Cell<UFBigMapEntity_Route> Route{this, "Route"};
  Ui<Text> blueCount{this, "blueCount"}, redCount{this, "redCount"};
  Ui<Text> blueFortressCount{this, "blueFortressCount"}, redFortressCount{this, "redFortressCount"};
  Ui<Text> remainTime{this, "remainTime"};
  HeldAsset picture;
  const TableSceneClient* _cachedSceneClientData = nullptr;
};
