#pragma once
#include "engine/widgets/Button.h"
#include "ui/pictures/GroupSpriteKit.h"

struct TableExpressionAtlas;

// One emoji of the picker. A tap writes it into the text, or sends it at once where its kind wants that.
class ExpressionEmojiItem : public Component {
 public:
  void Init(const TableExpressionAtlas& kind, int emojiId);  // which counts from 1

 private:
  void OnEmojiClick();

  Ui<Button> button{this, "button", &ExpressionEmojiItem::OnEmojiClick};
  Ui<GroupSpriteKit> icon{this, "icon"};
  const TableExpressionAtlas* row = nullptr;
  int emojiId = 0;
};
