#pragma once
#include "engine/widgets/Selectable.h"

class Text;

class Button : public Selectable {
 public:
  Event<> onClick{this, "onClick"};
  Event<>& MainEvent() { return onClick; }
  void SetMain(std::string caption);
  Text* Label() const;  // the first one below

  void Click() { onClick.Fire(); }  // also where a pointer could not
  void OnClick(PointerEvent& event) override;
  void OnSubmit(PointerEvent& event) override;
  static void Blank(Node& node);
};
extern template ClassInfo& ClassInfo::Of<Button>();
