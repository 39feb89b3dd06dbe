#pragma once
#include <map>

#include "features/union_fight/views/entities/UFEntityBase.h"
#include "framework/core/Singleton_Enjin.h"

class CommonEffect;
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

  void Click(Vec2 screenPoint);                  // a chest or a ship, else a place to sail to
  void SetPlayerPointTarget(const Vec3& place);  // in the hunt a mark, no more: the stick steers

  static void FollowPlayer();  // again, after a look around
  void SailBeside(const UFEntityBase& thing, Callback<void()> arrived = {});

  // The search of areas. A tap on something there brings the ship to it, and the player is asked.
  void ShowAreas();  // as the server has told of them
  void AddBoxInScene(int areaId, const msg::RandBoxInfo& info);
  void RemoveBoxInScene(int areaId, int positionId);
  void UpdataMistyArea();  // fog lies over what is locked

 private:
  void CreateObjects();
  void MarkTarget(const Vec3& place);
  void SailToTarget(Callback<void()> arrived);

  bool inited = false;
  Handle<Node> _actorRoot;
  Vec3 targetPos;
  std::shared_ptr<CommonEffect> targetEffect;
  std::map<std::pair<int, int>, Handle<UFEntityBase>> boxEntitys;  // by area and position
  std::map<int, Handle<Node>> mistyCloud;                          // by area
};
