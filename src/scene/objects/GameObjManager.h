#pragma once
#include <unordered_map>
#include <vector>

#include "base/Hold.h"
#include "framework/core/Singleton_Plano.h"
#include "scene/objects/GameObj.h"

enum class DestroyReason { Disappear, Local, SceneEnd };

// Owns the scene's objects of one kind. Objects may come and go at any time, also from within their own calls.
class GameObjManager {
 public:
  GameObjManager();
  GameObjManager(const GameObjManager&) = delete;
  virtual ~GameObjManager();

  GameObj* FindObject(int64_t guid) const;
  std::vector<GameObj*> getSelfObjList() const;  // in the order of their coming
  int GetCount() const { return static_cast<int>(objects.size()); }
  virtual void DestroyObj(int64_t guid, DestroyReason reason = DestroyReason::Local);
  void Destroy();  // all of them

  bool isCullOn = true;  // whether those far from the player are hidden
  using Which = std::function<bool(const GameObj&)>;
  [[nodiscard]] Hold Hide(Which which = IsOthers) { return hidden.Take(std::move(which)); }  // also who comes later
  static bool IsOthers(const GameObj& object) { return !object.IsHostPlayer(); }
  void RefreshVisible();

  // Over all managers, in the order in which they were first used.
  static GameObj* FindObjectScanAll(int64_t guid);
  static GameObjManager* ManagerOf(int64_t guid);
  static void TriggerObjScanAll(const Callback<void(GameObj&)>& callback);
  static void UpdateAll(float seconds);
  static void DestoryAll();

  static GameObj* GetHostPlayer();  // the player's own character or ship of the open sea; none outside a scene
  static GameObj* GetViewer();      // that, or else the player's ship of the mysterious sea
  static void HostPlayerStopMovement();
  static void OnApplicationPause(bool pause);
  static void OnApplicationFocus(bool /*focus*/) {}

 protected:
  void Keep(std::unique_ptr<GameObj> object);
  void Index(GameObj& object);
  void Unindex(GameObj& object) { std::erase(byTableId[object.TableId()], &object); }
  std::span<GameObj* const> WithTableId(int tableId) const;
  virtual void OnRemove(GameObj&) {}

 private:
  friend class EntityCulling;
  bool IsVisible(const GameObj& object) const;

  std::vector<GameObj*> objects;
  std::unordered_map<int64_t, std::unique_ptr<GameObj>> byGuid;
  std::unordered_map<int, std::vector<GameObj*>> byTableId;
  Holders<Which> hidden{[this] { RefreshVisible(); }};
};

// The one manager of a class of objects: `class GameNpcManager : public GameObjManagerOf<GameNpcManager, Npc>`.
template <class Self, class Obj>
class GameObjManagerOf : public Singleton_Plano<Self>, public GameObjManager {
 public:
  // One that is there already is brought up to date.
  Obj* CreateObj(const typename Obj::Param& param) {
    if (Obj* known = FindObject(param.Guid)) {
      Unindex(*known);
      known->Init(param);
      Index(*known);
      return known;
    }
    auto made = std::make_unique<Obj>();
    Obj* object = made.get();
    object->Init(param);
    Keep(std::move(made));
    return object;
  }

  Obj* FindObject(int64_t guid) const { return static_cast<Obj*>(GameObjManager::FindObject(guid)); }
  std::vector<Obj*> Objects() const { return Typed(getSelfObjList()); }

 protected:
  std::vector<Obj*> AllByTableId(int tableId) const { return Typed(WithTableId(tableId)); }
  Obj* FirstByTableId(int tableId) const {
    const auto found = WithTableId(tableId);
    return found.empty() ? nullptr : static_cast<Obj*>(found.front());
  }

 private:
  static std::vector<Obj*> Typed(std::span<GameObj* const> objects) {
    std::vector<Obj*> typed;
    for (GameObj* object : objects) typed.push_back(static_cast<Obj*>(object));
    return typed;
  }
};
