#pragma once
#include <gmock/gmock.h>

#include "engine/layout/Canvas.h"
#include "engine/templates/Template.h"
#include "kit/Play.h"

// A test of widgets on an empty screen.
class OnCanvas : public Play {
 protected:
  void SetUp() override {
    canvas = &MakeNode("canvas");
    canvas->Add<Canvas>();
    canvas->rect->Place();
  }

  // As a page gets it where its template has none.
  template <class T>
  T& Blank(const char* name, Node* parent = nullptr) {
    Node& node = MakeNode(name, parent ? parent : canvas);
    if constexpr (requires { T::Blank(node); }) T::Blank(node);
    return node.GetOrAdd<T>();
  }

  Node& Make(std::string_view written) {  // in the words of a template file
    Node& node = *MakeNodes(form::Read(written).value(), "test").at(0);
    node.GetOrAdd<Rect>();
    node.SetParent(canvas, Keep::Local);
    return node;
  }

  Node* canvas = nullptr;
};
