/*
 * Common base of the views in the sea fight. A derived class makes its entities with CreateEntity,
 * which also subscribes this view to them, so that their contacts and clicks come out as events of
 * the view. Init is called before use; SetData, Load and Unload are the steps that derived classes
 * extend.
 */
#pragma once
#include "base/Callbacks.h"
#include "features/union_fight/UnionFightCommonMethod.h"
#include "features/union_fight/units/UnionFightObjBase.h"
#include "features/union_fight/views/entities/UFEntityManager.h"
#include "features/union_fight/views/SeaUnitView.h"

class UFClickEvent;
class UFEntityBase;

// What is seen of a thing in the sea fight, and tells its thing of taps and contacts. UnionFightObjBehaviourManager
// makes it from its template and ends it.
class UnionFightObjBehaviourBase : public SeaUnitView {
 public:
  // Stays -1 until Init registers the view.
  int64_t BehaviourGuid = -1;
  Handle<UnionFightObjBase> LogicObj;
  bool IsLoaded = false;

  // The argument is the other view, the one that came or went.
  Callbacks<UnionFightObjBehaviourBase&> OnTriggerEnterBehaviourEvent, OnTriggerExitBehaviourEvent;
  // The argument is this view, followed by the click.
  Callbacks<UnionFightObjBehaviourBase&, UFClickEvent&> OnClickEvent;

  void Init();
  void UnInit();
  virtual void SetData(UnionFightObjBase& logicObj) { LogicObj = logicObj; }
  virtual void Load() {}
  // Overrides call this too, or IsLoaded would stay true.
  virtual void Unload() { IsLoaded = false; }

  void UpdateBuffStateEffect(const UFBuffCollection& buffs);
  void PlayBuffActivateEffect(const UFBuffInfo& buff);
  void RemoveAllBuffEffect();

  void OnTriggerEnter(Collider& other) override { Meet(other, OnTriggerEnterBehaviourEvent); }
  void OnTriggerLeave(Collider& other) override { Meet(other, OnTriggerExitBehaviourEvent); }
  // UnInit does nothing the second time, so a view that was ended before may still be destroyed.
  void OnDestroy() override { UnInit(); }

 protected:
  virtual void DoInit() {}
  template <class T>
  T& CreateEntity() {  // which hears taps and contacts for this view
    T& entity = UFEntityManager::CreateEntity<T>(*_actorRoot);
    RegisterEntity(entity);
    return entity;
  }
  void RaiseUIRoot(float height);

 private:
  void RegisterEntity(UFEntityBase& entity);
  void Meet(Collider& other, const Callbacks<UnionFightObjBehaviourBase&>& event);
  // Contacts of an entity take the same way as those of the view's own colliders.
  void OnEntityEnter(UFEntityBase&, Collider& other) { OnTriggerEnter(other); }
  void OnEntityLeave(UFEntityBase&, Collider& other) { OnTriggerLeave(other); }
  void OnEntityClick(UFEntityBase&, UFClickEvent& event) { OnClickEvent(*this, event); }

  bool Inited = false;
  UFStateEffects _stateBuffEffects;
};
