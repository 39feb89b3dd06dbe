#pragma once
#include "engine/text/Text.h"
#include "ui/pictures/TextureKit.h"

struct TableBuffView;

// One buff in the manual.
class BuffDescItem : public Component {
 public:
  void Init(const TableBuffView& buff);

 private:
  Ui<TextureKit> buffIcon{this, "buffIcon"};
  Ui<Text> buffNameLabel{this, "buffNameLabel"}, buffDescLabel{this, "buffDescLabel"};
};
