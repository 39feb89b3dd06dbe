#pragma once
#include "base/Callbacks.h"
#include "features/guild_fight/units/UFBuffCollection.h"
#include "features/guild_fight/units/UnionFightObjBase.h"
#include "framework/effects/CommonEffectResId.h"
#include "scene/world_ui/SceneUI.h"

class CommonEffect;
class UFClickEvent;

using UFStateEffects = std::map<CommonEffectResId, std::shared_ptr<CommonEffect>>;

// What is seen of a thing in the sea fight. UnionFightObjBehaviourManager makes it from its template and ends it.
class UnionFightObjBehaviourBase : public Component {
 public:
  Ui<Node> _actorRoot{this, "actorRoot"}, _uiRoot{this, "uiRoot"}, _buffEffectAnchor{this, "buffEffectAnchor"};
  int64_t BehaviourGuid = -1;
  Handle<UnionFightObjBase> LogicObj;
  bool IsLoaded = false;

  Callbacks<UnionFightObjBehaviourBase&> OnTriggerEnterBehaviourEvent, OnTriggerExitBehaviourEvent;
  Callbacks<UnionFightObjBehaviourBase&, UFClickEvent&> OnClickEvent;

  void Init();
  void UnInit();
  virtual void SetData(UnionFightObjBase& logicObj) { LogicObj = logicObj; }
  virtual void Load() {}
  virtual void Unload() { IsLoaded = false; }

  bool IsVisible() const { return _isVisible; }
  virtual void SetVisible(bool visible);
  virtual Vec3 GetPosition() const { return _actorRoot->Position(); }
  virtual void SetPosition(const Vec3& position) { node.SetLocalPosition(position); }
  virtual Vec3 GetDirection() const { return _actorRoot->Forward(); }
  virtual void SetDirection(const Vec3& direction) { _actorRoot->SetLocalRotation(LookRotation(direction, Vec3::up)); }

  SceneUI* OpenSceneUI(const std::string& fullUiName, bool useExisting, Any args);
  virtual Vec2 GetSceneUIBoundingSize(SceneUI& /*panel*/) const { return {}; }
  virtual void SetSceneUIRootCenter() {}

  void UpdateBuffStateEffect(const UFBuffCollection& buffs);
  void PlayBuffActivateEffect(const UFBuffInfo& buff);
  void RemoveAllBuffEffect();

  void OnDestroy() override { UnInit(); }

 protected:
  virtual void DoInit() {}
  virtual void DoUnInit() {}

 private:
  bool Inited = false;
  bool _isVisible = true;
  UFStateEffects _stateBuffEffects;
};
