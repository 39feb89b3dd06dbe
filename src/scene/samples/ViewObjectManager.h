#pragma once
#include "framework/core/Singleton_Plano.h"
#include "scene/views/ViewObject.h"

// Gives things that exist only as logic a place in the scene, for as long as somebody keeps their views.
class ViewObjectManager : public Singleton_Plano<ViewObjectManager> {
 public:
  static std::unique_ptr<ViewObject> CreateObject(const LogicObject& logicObj) {
    auto view = std::make_unique<ViewObject>();
    view->Init(logicObj);
    return view;
  }
  static void DestroyObject(ViewObject&) {}
};
