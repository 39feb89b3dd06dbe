#pragma once
#include "features/guild_fight/views/entities/UFShipEntity.h"
#include "features/guild_fight/views/UnionFightObjBehaviourBase.h"
#include "framework/time/PassiveTimer.h"

class UFBattleMovingBehaviour;
class UFRouteMovingBehaviour;
class UnionFightPlayer;
class UnionFightProjectile;

enum class UnionFightPlayerMovingStyle { None, Route, Battle };

// A ship: it sails, fights, sinks, and is hidden by war clouds.
class UnionFightPlayerBehaviour : public UnionFightObjBehaviourBase {
 public:
  UnionFightPlayerMovingStyle MovingStyle = UnionFightPlayerMovingStyle::None;
  void SetMoveStyle(UnionFightPlayerMovingStyle style) { MovingStyle = style; }
  void SetMoveState(UnionFightShipMoveStateEnum state);
  void SetDiveState(UnionFightShipDiveStateEnum state);

  void ResetShipModel(bool reloadShipEntity);  // after a wreck; the latter: it has another ship now
  void PlayAnimation(std::string aniName);     // as soon as there is a model
  void PlayDeathAnimation(float duration);
  void FadeIn(float duration);
  void FadeOut(float duration, Callback<void()> then);  // of one that is hidden: after it is hidden the next time

  void SetBattlingEffect(bool active);
  void SetBattleDirection(bool isForward);
  std::optional<Vec3> GetBattleAreaCenterPos() const;  // of a duel only one of the two ships has it
  void SetBattleResultEffect(bool isWin);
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
  Routine HideAfter(float delay);
  void DelayHide(float delay);
  void ShowHeads(bool shown);
  void CheckWarCloud();
  void ShowCloudClearing(bool shown);

  Ui<Node> _battlingEffectAnchor{this, "battlingEffectAnchor"}, _battlingKaiPaoAnchor{this, "battlingKaiPaoAnchor"};
  Ui<Node> _battlingDirectionAnchor{this, "battlingDirectionAnchor"};
  Handle<UnionFightPlayer> _fightPlayer;
  Handle<UFShipEntity> shipEntity, shipDeathEntity;
  Handle<UFRouteMovingBehaviour> _routeMovingBhr;
  Handle<UFBattleMovingBehaviour> _battleMovingBhr;
  std::shared_ptr<CommonEffect> wake, _battlingEffectObj, _warCloudClearEffect;
  Callback<void()> _fadeOutCallBack;
  PassiveTimer _checkWarCloudTimer{1};
  Running wakeBegins, splashing, hiding;
};
