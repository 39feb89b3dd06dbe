#pragma once
#include "engine/widgets/Button.h"
#include "protocol/Ref.h"
#include "ui/pictures/GroupSpriteKit.h"
#include "ui/pictures/TextureKit.h"

class UIEffect;
namespace msg {
struct SoulCardInfo;
}

// A soul card in the player's list.
class SoulCardItem : public Component {
 public:
  using Card = msg::Ref<msg::SoulCardInfo>;

  void SetItem(const Card& newCard, bool single);  // `single`: shown by itself, so that a rare one glows
  const Card& GetCardInfo() const { return card; }
  void SetSelectState(bool isSelect);
  void SetMaskVisible(bool isShow) { mask->SetActive(isShow); }
  void PlayPosTween();  // it has just come
  void DestroyCard();   // it is used up, and goes after a moment
  Callback<void(SoulCardItem&)> OnCardSelect;

 private:
  void ClickCard() { OnCardSelect(*this); }
  void SetRareEffect(int resId);

  Ui<Button> button{this, "button", &SoulCardItem::ClickCard};
  Ui<GroupSpriteKit> frame{this, "frame"};
  Ui<TextureKit> icon{this, "icon"}, cardQuality{this, "cardQuality"};
  Ui<Text> cardName{this, "cardName"}, propType{this, "propType"};
  Ui<Node> frameEffectRoot{this, "frameEffectRoot"}, destroyEffectRoot{this, "destroyEffectRoot"}, mask{this, "mask"};
  Card card;
  std::shared_ptr<UIEffect> frameEffect;
};
