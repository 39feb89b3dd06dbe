#pragma once
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"

// Who writes in the game's name, above the other contacts.
class SystemContacterItem : public Component {
 public:
  void Init(int systemType, Callback<void(int systemContacter)> clickBgAction, bool isSelected);
  void OnBackgroudClick();

 private:
  Ui<Button> back{this, "back", &SystemContacterItem::OnBackgroudClick};
  Ui<Text> NameText{this, "NameText"};
  Ui<Node> notices{this, "notices"}, helper{this, "helper"};  // their pictures
  Ui<Node> SelectedObject{this, "SelectedObject"};

  int systemContacterType = 0;
  Callback<void(int)> clickAction;
};
