#pragma once
#include "base/Callbacks.h"
#include "protocol/Enumerations.h"
#include "scene/objects/CharacterObj.h"

class TreasureArrow;
struct TableSceneMounts;

struct BuffData {
  struct Buff {
    int64_t guid;
    int sceneBuffId;
  };
  std::vector<Buff> buffs;
  void Reset() { buffs.clear(); }
};

// What the server tells of a player in a scene.
struct PlayerTraits {
  int HeroID = 0, fashionId = 0, ServerID = 0, camp = 0;
  int Hp = 100;             // per cent
  int InvincibleTime = -1;  // below 0: not protected
  std::string Icon, unionName;
  msg::AttackMode AttackMode = msg::AttackMode::PEACE;
  int vipLevel = 0, titleId = 0, nameFrameId = 0, redNameId = 0, unionId = 0, mainHeroStar = 0, equipMasterId = 0;
  bool isTeamLeader = false, isInTeam = false;
  int64_t followedGuid = 0;
  int mountId = 0;
  std::vector<int> petIds;
  BuffData buffData;
};

struct PlayerParam : GameObjParamOf<SceneObjectType::Player>, PlayerTraits {
  int Level = 0;
  int spacielId = 0;  // a model that a level puts in place of the player's own
};

// The character of the player, of another player, or of a robot that passes for one.
class Player : public CharacterObj, public PlayerTraits {
 public:
  using Param = PlayerParam;
  void Init(const PlayerParam& param);

  Player& character() { return *this; }

  int64_t ConvoyGuid = 0, BeConvoyGuid = 0;  // both sides of the convoy that it is in
  bool isInSafeArea = true, isInFreedomArea = false, isInPveArea = false, isInPvpArea = false;
  bool inTheRiding() const { return mountId > 0; }
  Callbacks<int> OnHpChange;

  void SetHp(int percent);
  void ChangeModel(int modelId);  // 0: that of its hero and fashion
  void SetMount(int id);
  void LoadDogzModel();  // makes its pets anew
  const std::vector<Handle<GameObj>>& Pets() const { return pets; }

  // Only ships point the way to a treasure.
  std::shared_ptr<TreasureArrow> treasureArrow;
  virtual void LoadTreasureArrow(const Vec3& /*angle*/) {}
  void UnLoadTreasureArrow() { treasureArrow = nullptr; }

 protected:
  std::string_view WantedAnimation() const override;
  void Update(float seconds) override;
  void RefreshView(float seconds) override;
  void Release() override;

 private:
  void Dress();
  void DismissPets();
  void OnMountLoaded();
  void RefreshLook();

  std::optional<TInt3> areasTestedAt;
  ViewModelItem mount{[this](Node&) { OnMountLoaded(); }};
  const TableSceneMounts* ridingOn = nullptr;
  std::string mountAnimation;
  std::vector<Handle<GameObj>> pets;
  float invincibleSince = 0;  // seconds not yet taken off `InvincibleTime`
};
