#pragma once
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"

// One place where an item is found.
class DetailSourceScrollCell : public Component {
 public:
  void Init(std::string_view id, std::string_view des, std::string_view title);

 private:
  void OnGotoButtonClick();

  Ui<Text> titleText{this, "titleText"}, desText{this, "desText"};
  Ui<Button> go{this, "go", &DetailSourceScrollCell::OnGotoButtonClick};
  std::string jump;  // as the tables write it
};

// All places where an item is found.
class DetailSourceScroll : public Component {
 public:
  void InitScrollView(int itemId);  // one that comes from nowhere changes nothing

 private:
  Cell<DetailSourceScrollCell> source{this, "source"};
};
