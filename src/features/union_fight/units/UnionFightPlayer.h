#pragma once
#include "features/union_fight/units/UnionFightUnit.h"

class UFShipHead;
class UnionFightPlayerBehaviour;
class UnionFightProjectile;

namespace msg {
struct PlayerDisplayInformation;
struct USFClientMyPrivateInfo;
struct USFClientPlayerFormation;
struct USFClientPlayerInfo;
struct USFShipInfo;
}

// A player's ship.
class UnionFightPlayer : public UnionFightUnit {
 public:
  static constexpr int DisabledDiveNumber = -1;

  explicit UnionFightPlayer(const msg::USFClientUnitInfo& info);

  int64_t playerId = 0;
  msg::Ref<msg::PlayerDisplayInformation> displayInfo;  // never none, and its name has no tags
  int64_t maxFightPower = 0;                            // the highest seen
  int shipId = 0, currKillCount = 0;
  float speed = 0, collisionSize = 0;
  float hp = 0;  // per cent
  float Hp() const { return hp / 100; }
  int diveState = 0, diveNumber = DisabledDiveNumber;
  std::optional<int> garrison;  // the uid of the fortress in which it lies
  int currentFortressUid = 0;   // that one, or where it sails
  Handle<UnionFightObjBase> BattleTargetObj;
  std::string_view campColor;  // of its name in chats
  bool micAuthority = false, micState = false, speakerState = true;

  // Only the own ship knows these.
  bool IsBot = false;  // it sails by itself
  int FinalTargetFortressUid = 0;
  int FormationIndex = 0;  // 1 or 2: the fleet that sails
  std::vector<msg::Ref<msg::USFClientPlayerFormation>> formations;

  bool isGhost = false;             // all its fleets are lost, and the player has been told
  bool isNeedResetPos = false;      // it comes back from the dead, and so at once to its fortress
  bool isNeedRefreshModel = false;  // its next fleet has another ship

  Handle<UnionFightPlayerBehaviour> playerBhr;
  Handle<UFShipHead> playShipHeadUI;

  bool IsOwn() const;
  bool DisappearMiniMapIcon() const;  // sunk
  void SetSelfInfo(const msg::USFClientMyPrivateInfo& info);
  void SetPlayerInfo(const msg::USFClientPlayerInfo& info);
  void ResetShipModel(const msg::USFShipInfo& ship);
  void SetDiveState(int state);

  void PlayWinEffect();
  void PlayLoseEffect();
  void OnCannonProjectileHit(UnionFightProjectile& shell);
  void SetHpVisible(bool visible);

  using UnionFightUnit::ChangeProperty;
  void ChangeProperty(const msg::USFClientUnitIntProChange& change) override;
  void ChangeProperty(const msg::USFClientUnitFloatProChange& change) override;
  void NotifyBuffAdd(const UFBuffInfo& info) override;
  void NotifyBuffChange() override;
  void OnStart() override;

 private:
  void SetUpMoving();
  void TellMoving();  // how large and fast the ship is now
  void SetMultiKillEffect();
  Node* WordRoot() const;  // where its fly texts rise
};
