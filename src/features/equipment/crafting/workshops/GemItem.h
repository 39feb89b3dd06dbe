/*
 * Declares a list cell that binds a picture, two texts and a button, and holds the recipe given to
 * SetItem beside the button's handler.
 */
#pragma once
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"
#include "protocol/crafting.h"
#include "ui/pictures/TextureKit.h"

// A gem that the jeweller can make.
class GemItem : public Component {
 public:
  void SetItem(const msg::Ref<msg::LifeItem>& recipe);

 private:
  void Make();

  Ui<Button> button{this, "button", &GemItem::Make};
  Ui<TextureKit> gemTexture{this, "gemTexture"};
  Ui<Text> nameText{this, "nameText"}, makeNumText{this, "makeNumText"};
  msg::Ref<msg::LifeItem> CurrentItem;
};
extern template ClassInfo& ClassInfo::Of<GemItem>();
