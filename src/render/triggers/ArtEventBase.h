#pragma once
#include "base/Fields.h"
#include "engine/templates/Assign.h"

class Collider;

// Something that a trigger of a scene does when the player comes, stays or goes. `other` is the player's collider.
class ArtEventBase {
 public:
  enum class ExcuteTiming { OnEnter, OnExit, OnStay };

  virtual ~ArtEventBase() = default;
  virtual int CompareTo(const ArtEventBase& other) const {
    return (SortValueInCurTiming > other.SortValueInCurTiming) - (SortValueInCurTiming < other.SortValueInCurTiming);
  }
  virtual void OnEvent(Collider* /*other*/) {}
  virtual void OnStayObjectCountRefresh(int /*curNum*/) {}  // before it is run or set to wait
  virtual void OnUpdateEvent(Collider* /*other*/) {}        // each physics step of a stay
  virtual void OnDestroy(Collider* /*other*/) {}            // the trigger goes; none if the player is outside

  float DelayTime = 0;
  ExcuteTiming EventExcuteTiming = ExcuteTiming::OnEnter;
  int SortValueInCurTiming = 0;

  // For the authors of scenes only.
  std::string EventName, InspectorName, TypeFullName;
  bool ToBeRemoved = false;

  using Fields = FieldList<&ArtEventBase::DelayTime, &ArtEventBase::EventExcuteTiming,
                           &ArtEventBase::SortValueInCurTiming, &ArtEventBase::EventName, &ArtEventBase::InspectorName,
                           &ArtEventBase::TypeFullName, &ArtEventBase::ToBeRemoved>;
};
