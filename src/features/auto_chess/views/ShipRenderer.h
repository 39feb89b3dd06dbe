#pragma once
#include "base/Callback.h"
#include "engine/nodes/Component.h"

class ACPlayerData;
class CommonAnimCurve;
class CommonEffect;
class ShipBehaviourCtr;
class ShipModelKit;
class ShipUnit;
struct HitData;

// A player's ship beside the board, with the smoke of what it has suffered.
class ShipRenderer : public Component {
 public:
  ShipRenderer();
  ~ShipRenderer() override;

  virtual void OnConnect(ShipUnit* data);
  virtual void OnDisconnect();
  virtual void RefreshRenderer() {}

  void AutoPath(CommonAnimCurve* cure, Callback<void()> endCall);
  void FireTarget(CommonAnimCurve* cure, ShipUnit* target);
  void OnHit(const HitData& hitData);
  void UpdatePosition();

  ShipUnit* Ship() const { return shipUnit; }  // none while it rests
  ShipModelKit* GetShipModelKit() const { return shipModelKit; }
  Node& FireBone() const { return *fireBone; }  // the muzzle
  Node& BulletBone() const { return *bulletBone; }

  void OnFrame() override;
  void OnDestroy() override;

 private:
  void MakeParts();
  void LoadShipModel();
  void OnModelLoaded();
  const ACPlayerData* Owner() const;  // none for a player who is not of this match
  bool IsOfShownPlayer() const;
  void RefreshHpEffect();
  void ClearDamage();
  void ShowLostHp(int lost);
  void OnShipTiredEvent();
  void PlayerShipUpEffect(bool isUpgrade);

  Handle<ShipUnit> shipUnit;
  std::unique_ptr<ShipBehaviourCtr> ctr;
  Handle<ShipModelKit> shipModelKit;
  Handle<Node> fireBone, bulletBone, hitBone;
  std::shared_ptr<CommonEffect> tiredEffect;
  std::vector<std::shared_ptr<CommonEffect>> damageEffect;
};
