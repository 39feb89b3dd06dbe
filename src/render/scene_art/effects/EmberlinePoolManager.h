#pragma once
#include "framework/core/Singleton_Enjin.h"

class GameObjectPoolManager;

// What effects spawn comes from the game's pools, which are given up together when a scene or a battle ends. A device
// with little memory makes plain copies.
class EmberlinePoolManager : public Singleton_Enjin<EmberlinePoolManager> {
 public:
  static GameObjectPoolManager& manager();

  Node* Spawn(const Node* original);
  void UnSpawn(Node* object);
  void UnSpawn(Node* object, float delay);
  void Clear();

 private:
  std::vector<Handle<const Node>> origianlCache;
};

class EmberlineCurrent : public Component {
 public:
  static EmberlineCurrent* Instance() { return inst; }
  void OnCreate() override { inst = this; }

 private:
  static inline Handle<EmberlineCurrent> inst;
};
