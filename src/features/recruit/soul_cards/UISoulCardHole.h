#pragma once
#include "engine/widgets/Button.h"
#include "protocol/Ref.h"
#include "ui/pictures/TextureKit.h"

class UIEffect;
namespace msg {
struct SoulCardInfo;
}

// A hole of a hero, with a soul card or without. While a card is chosen, the holes that can take it light up.
class UISoulCardHole : public Component {
 public:
  using Card = msg::Ref<msg::SoulCardInfo>;

  void SetItem(const Card& newCard, int index, Callback<void(int)> onClick);
  void SetDisable(bool disable);
  const Card& GetCardInfo() const { return card; }
  void ShowSelectState(int selectCardType, bool isHaveSame);  // whether the hero wears a card of that kind
  void HideSelectState() { selectFrame->SetActive(false); }
  void PlayParticle();
  void SetInheritEffect(int resId);

 private:
  void Press() { action(posIndex); }
  void SetPartical(int quality);

  Ui<Button> button{this, "button", &UISoulCardHole::Press};
  Ui<Node> stateEnable{this, "stateEnable"}, stateDisable{this, "stateDisable"}, noCard{this, "noCard"},
      haveCard{this, "haveCard"}, selectFrame{this, "selectFrame"}, effectParent{this, "effectParent"},
      inheritEffectRoot{this, "inheritEffectRoot"};
  Ui<Text> cardName{this, "cardName"}, prop{this, "prop"};
  Ui<TextureKit> cardIcon{this, "cardIcon"}, cardQuality{this, "cardQuality"};
  Card card;
  Callback<void(int)> action;
  std::shared_ptr<UIEffect> effect;
  int posIndex = 0, cardType = 0;  // the property that its card adds; 0: none
  bool isCanSelect = false;
};
