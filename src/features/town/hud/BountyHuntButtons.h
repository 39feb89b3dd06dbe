/*
 * Declares the component for both ends of a bounty hunt, with one handler for each button and
 * three panels of ready lines. Two public methods redraw it: one follows the player's convoy
 * states, the other the list of wanted players. The panels exclude each other, which holds only
 * while they are switched through ShowTalk.
 */
#pragma once
#include "engine/widgets/Button.h"

// Declared without its values, which is enough to pass it by value and keeps the bounty headers
// out of here.
enum class BountyHuntConvoyChatType;

// The hunt for wanted players: who is near, and what both sides of a convoy can say to each other.
class BountyHuntButtons : public Component {
 public:
  void RefreshBountyHuntButtons();
  void ShowHideBountyHuntButton();

 private:
  void OnCreate() override;
  void OnEnable() override;

  void OnBountyHuntButtonClick();
  void OnBountyHuntSeekHelpButtonClick();
  void OnBountyHuntForgiveButtonClick();
  void OnBountyHuntInteractButtonClick();
  void OnBountyHuntReplyButtonClick();
  void OnBountyHuntTalkButtonClick();
  // Bound in OnCreate and not below, since the kind depends on the button's position in its panel.
  void OnBountyHuntInteractItemButtonClick(BountyHuntConvoyChatType chatType);
  void OnBountyHuntReplyItemButtonClick(BountyHuntConvoyChatType chatType);
  // Takes one of the three panels below, or nullptr to close them all.
  void ShowTalk(const Node* panel);

  Ui<Button> bountyHuntButton{this, "bountyHuntButton", &BountyHuntButtons::OnBountyHuntButtonClick};
  Ui<Node> bhUIRoot{this, "bhUIRoot"};
  Ui<Button> bhSeekHelpButton{this, "bhSeekHelpButton", &BountyHuntButtons::OnBountyHuntSeekHelpButtonClick};
  Ui<Button> bhForgiveButton{this, "bhForgiveButton", &BountyHuntButtons::OnBountyHuntForgiveButtonClick};
  Ui<Button> bhInteractButton{this, "bhInteractButton", &BountyHuntButtons::OnBountyHuntInteractButtonClick};
  Ui<Button> bhReplyButton{this, "bhReplyButton", &BountyHuntButtons::OnBountyHuntReplyButtonClick};
  Ui<Button> bhTalkButton{this, "bhTalkButton", &BountyHuntButtons::OnBountyHuntTalkButtonClick};  // word by word
  Ui<Node> bhInteractUIRoot_convoyer{this, "bhInteractUIRoot_convoyer"};
  Ui<Node> bhInteractUIRoot_beConvoyer{this, "bhInteractUIRoot_beConvoyer"}, bhReplyUIRoot{this, "bhReplyUIRoot"};
};
