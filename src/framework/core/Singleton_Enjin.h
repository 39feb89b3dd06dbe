#pragma once
#include "engine/nodes/Component.h"

// The base of managers that exist once and take part in frames: `class SwitchManager : public Singleton_Enjin<...>`.
// Made at first use, on a node of its own that outlives scenes. One that somebody places in a scene is not it.
template <class T>
class Singleton_Enjin : public Component {
 public:
  static T& Instance() {
    if (!instance) Make();
    return *instance;
  }

 private:
  static inline Handle<T> instance;
  static void Make();
};

class SingletonRoot : public Singleton_Enjin<SingletonRoot> {};

// Where code that is no component runs its routines.
class CoroutineManager : public Singleton_Enjin<CoroutineManager> {};

template <class T>
void Singleton_Enjin<T>::Make() {
  Node* root = nullptr;
  if constexpr (!std::is_same_v<T, SingletonRoot>) root = &SingletonRoot::Instance().node;
  Node& node = MakeNode("Singleton_" + TypeName<T>(), root);
  if (!root) node.Survive();
  node.SetActive(false);
  instance = node.Add<T>();  // known before its own OnCreate asks for it
  node.SetActive(true);
}
