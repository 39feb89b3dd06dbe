#pragma once
#include <map>

#include "features/guild_fight/views/entities/UFEntityBase.h"
#include "framework/core/Singleton_Enjin.h"

class CommonEffect;
class STPlayerShipEntity;
namespace msg {
struct RandBoxInfo;
}

// The things on the treasure map, as long as its page is open, and what a tap on the sea means.
class SeaTreasureManager : public Singleton_Enjin<SeaTreasureManager> {
 public:
  static constexpr const char *SceneName = "401_yuanhang_003",
                              *ScenePath = "maps/03shinei/700_gonghuizhan/401_yuanhang_003";
  static int MapID();  // of the row that tells of the map

  void Init();
  void Uninit();
  bool Inited() const { return inited; }
  Node& ActorRoot();  // all that is on the map hangs below it

  void Click(Vec2 screenPoint);  // a chest or a ship, else a place to sail to
  void SetPlayerPointTarget(const Vec3& place);

  // The search of areas. Its ship sails to what was tapped.
  Handle<STPlayerShipEntity> playerShip;  // none in the hunt with a crew
  Handle<UFEntityBase> targetEntity;      // what she sails to, if it is no mere place
  void AddBoxInScene(int areaId, const msg::RandBoxInfo& info);
  void RemoveBoxInScene(int areaId, int positionId);
  void SetPlayerBoxTarget(UFEntityBase& chest);
  void SetPlayerShipTarget(UFEntityBase& ship);
  std::optional<Vec3> GetMinDistanceShip() const;  // where the nearest thing is
  void UpdataMistyArea();                          // fog lies over what is locked

 private:
  void CreateObjects();
  void MarkTarget(const Vec3& place);
  void SetEntityTarget(UFEntityBase& entity, Callback<void()> arrived);
  void SailToTarget(Callback<void()> arrived);

  bool inited = false;
  Handle<Node> _actorRoot;
  Vec3 targetPos;
  std::shared_ptr<CommonEffect> targetEffect;
  std::map<std::pair<int, int>, Handle<UFEntityBase>> boxEntitys;  // by area and position
  std::map<int, Handle<Node>> mistyCloud;                          // by area
};
