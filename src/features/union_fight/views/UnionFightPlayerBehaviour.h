/*
 * The view of a ship. Callers choose how it moves with SetMoveStyle, and OnFrame hands the frame
 * to the matching mover. Its models live in ships, which holds the sailing ship and its wreck,
 * while effects and running routines are kept here so that they can be ended before a model
 * changes or the view unloads.
 */
#pragma once
#include "features/union_fight/views/ShipAndWreck.h"
#include "features/union_fight/views/UnionFightObjBehaviourBase.h"
#include "framework/time/PassiveTimer.h"

class UFBattleMovingBehaviour;
class UFRouteMovingBehaviour;
class UnionFightPlayer;
class UnionFightProjectile;

enum class UnionFightPlayerMovingStyle { None, Route, Battle };

// A ship: it sails, fights, sinks, and is hidden by war clouds.
class UnionFightPlayerBehaviour : public UnionFightObjBehaviourBase {
 public:
  // Read in each frame; GetBattleAreaCenterPos also needs Battle here for a duel.
  UnionFightPlayerMovingStyle MovingStyle = UnionFightPlayerMovingStyle::None;
  void SetMoveStyle(UnionFightPlayerMovingStyle style) { MovingStyle = style; }
  void SetMoveState(UnionFightShipMoveStateEnum state);
  void SetDiveState(UnionFightShipDiveStateEnum state);

  ShipAndWreck ships{*this, "UFShipHead"};
  void ResetShipModel(bool reloadShipEntity);  // after a wreck; the latter: it has another ship now
  void PlayDeathAnimation(float duration);

  void SetBattlingEffect(bool active);
  void SetBattleDirection(bool isForward);
  std::optional<Vec3> GetBattleAreaCenterPos() const;  // of a duel only one of the two ships has it
  void SetOnCannonProHitEffect(UnionFightProjectile& shell);
  void SetSelfPosEffect();

  void SetData(UnionFightObjBase& logicObj) override;
  void Load() override;
  void Unload() override;
  Vec2 GetSceneUIBoundingSize(SceneUI& panel) const override;
  void SetSceneUIRootCenter() override;
  void OnFrame() override;

 private:
  void DoInit() override;
  void LoadModels();
  Routine TrailWake();
  void EndWake();
  Routine SplashWhileBattling();
  void CheckWarCloud();
  void ShowCloudClearing(bool shown);

  Ui<Node> _battlingEffectAnchor{this, "battlingEffectAnchor"}, _battlingKaiPaoAnchor{this, "battlingKaiPaoAnchor"};
  Ui<Node> _battlingDirectionAnchor{this, "battlingDirectionAnchor"};
  Handle<UnionFightPlayer> _fightPlayer;
  // Both movers sit on this view's node and are set in DoInit, so Init must come before SetData.
  Handle<UFRouteMovingBehaviour> _routeMovingBhr;
  Handle<UFBattleMovingBehaviour> _battleMovingBhr;
  // Null while not shown. The battle and clearing effects are made once and then switched, the
  // wake is made anew with each loading of models.
  std::shared_ptr<CommonEffect> wake, _battlingEffectObj, _warCloudClearEffect;
  PassiveTimer _checkWarCloudTimer{1};
  // Stopping these ends the wait for a wake and the loop of splashes.
  Running wakeBegins, splashing;
};
