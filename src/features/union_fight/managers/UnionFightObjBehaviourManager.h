#pragma once
#include <map>

#include "features/union_fight/views/UnionFightObjBehaviourBase.h"
#include "framework/core/Singleton_Plano.h"

// Makes the views of the sea fight from their templates, and knows all that there are.
class UnionFightObjBehaviourManager : public Singleton_Plano<UnionFightObjBehaviourManager> {
 public:
  template <class T>
  T* CreateBehaviour(const std::string& objName) {  // none where the template lacks a T
    Node* made = Make(objName);
    T* view = made ? made->Get<T>() : nullptr;
    if (view) {
      view->Init();
    } else if (made) {
      DestroyNow(made);
    }
    return view;
  }

  int64_t RegisterBehaviour(UnionFightObjBehaviourBase& view);  // answers its number
  void UnregisterBehaviour(const UnionFightObjBehaviourBase& view) { _behaviourDict.erase(view.BehaviourGuid); }
  static void RemoveBehaviour(UnionFightObjBehaviourBase* view);
  void ClearAllBehaviour();
  size_t Count() const { return _behaviourDict.size(); }

 private:
  static Node* Make(const std::string& objName);

  std::map<int64_t, Handle<UnionFightObjBehaviourBase>> _behaviourDict;
  int64_t _guidCounter = 0;
};
