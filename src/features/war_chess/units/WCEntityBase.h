#pragma once
#include "assets/load_events/LoadEventBase.h"
#include "engine/nodes/Component.h"

// The model of a unit, and the load that it came from.
class WCEntityBase : public Component {
 public:
  Handle<Node> model;
  void OnDestroy() override { UnLoad(); }
  virtual void UnLoad() = 0;

 protected:
  // For a routine of the entity: until the load is over, whether or not it succeeds.
  Routine Loaded(LoadEventBase* load);
  void ReleaseLoad();

 private:
  Handle<LoadEventBase> held;
};

struct WCEntityManager {
  template <class T>
  static T& CreateEntity(Node& parent) {
    Node& made = MakeNode("Entity", &parent);
    made.SetLayer(layers::Models);
    return made.Add<T>();
  }
};
