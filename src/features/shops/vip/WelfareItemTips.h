/*
 * A popup with icon, title and text for one privilege, filled and shown by Init and hidden by its
 * button.
 */
#pragma once
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"
#include "ui/pictures/TextureKit.h"

// What a privilege of VIPs is.
class WelfareItemTips : public Component {
 public:
  // An unknown id changes nothing: a closed popup stays closed.
  void Init(int privilegeId);

 private:
  void Close() { node.SetActive(false); }
  Ui<TextureKit> icon{this, "icon"};
  Ui<Text> titleText{this, "titleText"}, Context{this, "Context"};
  Ui<Button> closeBtn{this, "closeBtn", &WelfareItemTips::Close};
};
