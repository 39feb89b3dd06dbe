#pragma once
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/Plate.h"
#include "ui/pictures/GroupSpriteKit.h"

// The title of what a workshop offers from one level on. A press unfolds it.
class MakeTitleItem : public Component {
 public:
  void SetData(int level, std::string_view icon, const std::string& text, bool isOpen);
  void OpenState(int playerLevel);
  void SetOpenUI(bool isOpen);
  void AddSubItem(Node& entry) { cacheList.emplace_back(entry); }
  void ClickButn();
  void ClickHide(bool value = false);

 private:
  Routine RefrshScrollView();

  Ui<Plate> ground{this, "ground"};
  Ui<Button> button{this, "button", &MakeTitleItem::ClickButn};
  Ui<Text> title{this, "title"}, lockTitle{this, "lockTitle"};
  Ui<GroupSpriteKit> spriteKit{this, "spriteKit"};
  Ui<Node> lockImage{this, "lockImage"};
  std::vector<Handle<Node>> cacheList;  // the entries below it
  bool clickState = false;              // unfolded
  int level = 0;
};
extern template ClassInfo& ClassInfo::Of<MakeTitleItem>();
