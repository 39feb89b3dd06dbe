#pragma once
#include "base/Scope.h"
#include "features/auto_chess/actors/GameActor.h"

// A part of an actor: `actor.AddCmpt<ActorAnimator>()`.
class ActorCmpt : public Object {
 public:
  virtual void Awake() {}  // it has been attached
  virtual void Start() {}  // before its first step
  virtual void Update() {}
  virtual void LateUpdate() {}
  virtual void OnEnterMap() {}
  virtual void OnDesstroy() {}

  GameActor& OwnActor() const { return *actor; }

 protected:
  // Both are heard for as long as the component is attached.
  template <class Self, class Operation>
  void AddEventListener(this Self& self, ActorEventType event, Operation operation) {
    self.actor->Event.AddEventListener(event, &self, operation);
  }
  template <class Self, class Operation>
  void RegAttrChangeEvent(this Self& self, ActorActionAttrDef id, Operation operation) {
    const typename events::TakenBy<Operation>::Listener listener(&self, operation);
    self.actor->Atrr.RegAttrChangeEvent(id, listener);
    self.attached.Add([id, listener, actor = self.actor] { actor->Atrr.UnRegAttrChangeEvent(id, listener); });
  }

 private:
  friend class GameActor;
  void CallUpdate();
  void CallLateUpdate() {
    if (isStarted && !isDestroyed) LateUpdate();
  }
  void CallOnEnterMap() {
    if (!isDestroyed) OnEnterMap();
  }
  void BeforeDestroy();

  GameActor* actor = nullptr;  // which owns it
  Scope attached;
  bool isStarted = false, isDestroyed = false;
};
