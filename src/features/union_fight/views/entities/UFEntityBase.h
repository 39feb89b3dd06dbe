#pragma once
#include "base/Callbacks.h"
#include "engine/nodes/Component.h"
#include "features/union_fight/managers/UnionFightInteractionManager.h"

// What a view of the sea fight looks like: it loads models and effects, has the collider, and hears taps and contacts.
// It knows nothing of the fight.
class UFEntityBase : public Component, public IUFClickHandler {
 public:
  Callbacks<UFEntityBase&, Collider&> OnTriggerEnterEvent, OnTriggerExitEvent;
  Callbacks<UFEntityBase&, UFClickEvent&> OnClickEvent;

  virtual void Load() {}
  virtual void Unload() { isLoaded = false; }
  bool IsLoaded() const { return isLoaded; }  // or known to have nothing to show
  void SetColliderSize(float radius);

  void HandleUFClickEvent(UFClickEvent& event) override { OnClickEvent(*this, event); }
  void OnTriggerEnter(Collider& other) override { OnTriggerEnterEvent(*this, other); }
  void OnTriggerLeave(Collider& other) override { OnTriggerExitEvent(*this, other); }
  void OnDestroy() override;

 protected:
  void RunLoad(Routine routine);  // also while this is hidden; the next load or unload ends it
  void StopLoad();
  bool isLoaded = false;
};
