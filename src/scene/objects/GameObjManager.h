#pragma once
#include <vector>

#include "base/Log.h"
#include "scene/objects/GameObj.h"

// Owns the scene's objects of one kind.
class GameObjManager {
 public:
  static GameObj* GetHostPlayer();  // the player's own; none outside a scene
  static void OnApplicationPause(bool /*pause*/) { NOT_BUILT("the player's states rest while the client does"); }

  template <class T>
  T& Add(int64_t guid) {
    objects.push_back(std::make_unique<T>());
    objects.back()->GUID = guid;
    return static_cast<T&>(*objects.back());
  }
  GameObj* FindObject(int64_t guid) const;
  std::vector<GameObj*> getSelfObjList() const;

  bool IsVisible() const { return visible; }
  void Show() { visible = true; }
  void Hide() { visible = false; }

 private:
  std::vector<std::unique_ptr<GameObj>> objects;
  bool visible = true;
};
