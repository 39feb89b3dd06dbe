#pragma once
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/Plate.h"
#include "protocol/equipment.h"
#include "ui/pictures/TextureKit.h"

class RefinePage;

// A hole of the piece on the anvil. A press goes to where it is punched or set with a gem.
class RefineGemItem : public Component {
 public:
  void SetItem(const msg::Hole& hole, int index);
  void ShowEffcet(bool isShow) { effect.SetActive(isShow); }
  void SetSelect(bool value) { select.SetActive(value); }

 private:
  void Press();
  void OpenGem(RefinePage& page);
  bool CanBeBettered() const;

  Ui<Button> button{this, "button", &RefineGemItem::Press};
  Ui<Plate> frame{this, "frame"};  // in the colour of the hole
  Ui<Node> select{this, "select"}, lockObj{this, "lockObj"}, expandFrame{this, "expandFrame"};
  Ui<TextureKit> icon{this, "icon"};
  Ui<Text> level{this, "level"};
  Ui<Node> effect{this, "effect"}, upTips{this, "upTips"};
  bool isOpen = false;
  int index = 0, gemId = 0;
};
extern template ClassInfo& ClassInfo::Of<RefineGemItem>();
