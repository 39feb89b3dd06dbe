#pragma once
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"
#include "ui/pictures/GroupSpriteKit.h"

// A card that helps a piece of equipment after failures. It is drawn face down.
class EquipRefineCard : public Component {
 public:
  void SetCard(int id, int order);  // face up; the first one is kept
  void SetFaceDown();
  void ShowTurnEffect(int cardId, int order);
  bool GetIsTurned() const { return isTurned; }
  Callback<void()> turned;  // the player has chosen this one
  Callback<void()> shown;   // the kept one lies open

 private:
  void OnCardClick();
  void SetCardState(bool isBefore);
  Routine Win();
  Routine Flip();

  Ui<Text> title{this, "title"}, content{this, "content"};
  Ui<GroupSpriteKit> spritekit{this, "spritekit"}, flag{this, "flag"};
  Ui<Node> cardBefore{this, "cardBefore"}, cardAfter{this, "cardAfter"}, cardShowEffect{this, "cardShowEffect"};
  Ui<Node> cardCotent{this, "cardCotent"};
  Ui<Button> button{this, "button", &EquipRefineCard::OnCardClick};
  bool isTurned = false;
};
extern template ClassInfo& ClassInfo::Of<EquipRefineCard>();
