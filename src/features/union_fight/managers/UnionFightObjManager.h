#pragma once
#include <functional>
#include <memory>
#include <unordered_map>
#include <vector>

#include "features/union_fight/units/UnionFightObjBase.h"

// Owns things of one visit to the sea fight, by the server's numbers and in the order of their coming.
class UnionFightObjManager {
 public:
  using Action = std::function<void(UnionFightObjBase&)>;

  UnionFightObjManager();
  UnionFightObjManager(const UnionFightObjManager&) = delete;
  virtual ~UnionFightObjManager();

  UnionFightObjBase* GetItem(int uid) const;
  template <class T>
  T* GetItem(int uid) const {  // none where it is of another kind
    return dynamic_cast<T*>(GetItem(uid));
  }
  template <class T = UnionFightObjBase>
  std::vector<T*> GetAllItems() const {
    std::vector<T*> all;
    for (const auto& item : items) {
      if (auto* found = dynamic_cast<T*>(item.get())) all.push_back(found);
    }
    return all;
  }
  template <class T = UnionFightObjBase, class Test>
  T* FindItem(const Test& test) const {
    for (const auto& item : items) {
      if (auto* found = dynamic_cast<T*>(item.get()); found && test(*found)) return found;
    }
    return nullptr;
  }

  void DeleteItem(int uid);
  void DeleteAll();
  void CallStart();
  void Tick();
  void TriggerObj(const Action& action) const;
  static void TriggerObjScanAll(const Action& action);  // of all managers

 protected:
  void AddItem(std::unique_ptr<UnionFightObjBase> item);  // in place of one that has its uid
  virtual void OnRemove(UnionFightObjBase&) {}

 private:
  std::vector<std::unique_ptr<UnionFightObjBase>> items;
  std::unordered_map<int, UnionFightObjBase*> objDict;
  static inline std::vector<UnionFightObjManager*> objManagerList;
};
