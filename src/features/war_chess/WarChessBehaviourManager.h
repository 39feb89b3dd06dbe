#pragma once
#include "assets/AssetReference.h"
#include "features/war_chess/units/WCBehaviourBase.h"

// Makes what the units of the board look like, from their templates, and takes it away.
class WarChessBehaviourManager : public Object {
 public:
  template <class T>
  T& CreateBehaviour(const std::string& objName, Node& parent) {
    return dynamic_cast<T&>(Create(objName, parent));
  }
  void RemoveBehaviour(int id);

 private:
  WCBehaviourBase& Create(const std::string& objName, Node& parent);

  struct Made {
    Handle<WCBehaviourBase> behaviour;
    AssetReference source;
  };
  std::map<int, Made> pool;
  static inline int guid = 0;  // the last id; none is given twice
};
