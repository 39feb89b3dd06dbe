#pragma once
#include "engine/templates/Ui.h"
#include "protocol/Enumerations.h"

// One of the two titles above the chapters.
class CopyTitleItem : public Component {
 public:
  void Select(bool isSelect);
  bool IsSelected() const { return isSelected; }

 private:
  Ui<Node> DiOn{this, "DiOn"}, DiOff{this, "DiOff"}, textOn{this, "textOn"}, textOff{this, "textOff"};
  bool isSelected = false;
};
extern template ClassInfo& ClassInfo::Of<CopyTitleItem>();

// Tells whose chapters are shown: those of the main story, or a hero's.
class CopyTitleSelector : public Component {
 public:
  using Action = Callback<void(msg::ChapterType type)>;
  void SetAction(Action action) { OnSwitchTitleCallback = std::move(action); }
  void ResetAction() { OnSwitchTitleCallback = {}; }
  void Switch(msg::ChapterType type);
  msg::ChapterType CurType() const { return curType; }

 private:
  Ui<CopyTitleItem> normalItem{this, "normalItem"}, personalItem{this, "personalItem"};
  Action OnSwitchTitleCallback;
  msg::ChapterType curType = msg::ChapterType::MAINLINE;
};
extern template ClassInfo& ClassInfo::Of<CopyTitleSelector>();
