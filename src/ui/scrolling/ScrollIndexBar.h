#pragma once
#include "engine/widgets/Toggle.h"

// The row of dots under a banner, of which one is lit.
class ScrollIndexBar : public Component {
 public:
  void InitBar(int index, int totalCount);  // hidden unless there are two or more
  void SetIndex(int index);
  int Index() const { return index; }

  static void Blank(Node& node);
  static void BlankBelow(Node& banner, std::string name);  // one at the banner's lower edge

 private:
  void Light();

  Ui<Toggle> togglePrefeb{this, "togglePrefeb"};
  Maybe<ToggleGroup> group{this, "group"};
  Maybe<Node> content{this, "content"};  // else its own node
  std::vector<Handle<Toggle>> toggles;
  int count = 0, index = 0;
};
extern template ClassInfo& ClassInfo::Of<ScrollIndexBar>();
