/*
 * Declares the gathering part of the automatic play page. Its owner calls InitAutoPickPage
 * whenever the part is brought up, because OnEnable only listens for the quick pick's reply and
 * frees its button.
 */
#pragma once
#include "engine/widgets/Button.h"
#include "features/automatic_play/gathering/PickCell.h"
#include "ui/icons/CommonIconCreateTools.h"

namespace msg {
struct SCFastGatherResource;
}

// Chooses what the player gathers by itself, and shows what that brings. Who has the VIP level may have it at once.
class AutoPickPart : public Component {
 public:
  void InitAutoPickPage();
  void SetSelectResource(int kind);
  void OnClickAutoPick();
  void OnClickQuickPickBtn();

  void OnEnable() override;
  void OnFrame() override;

 private:
  void ShowDrops(const msg::SCFastGatherResource& reply);
  void AllowQuickPick() { quickPickBtn->SetInteractable(true); }

  Ui<Text> currentVitality{this, "currentVitality"}, choseName{this, "choseName"};
  Ui<Text> choseItemDescription{this, "choseItemDescription"};
  Cell<PickCell> targetInstance{this, "targetInstance"};
  Ui<TextureKit> choseItem{this, "choseItem"};
  // The first holds what the spots yield, the second what those items can be processed into.
  Ui<CommonIconCreateTools> collectContent{this, "collectContent"}, rateContent{this, "rateContent"};
  Ui<Node> chosenTarget{this, "chosenTarget"}, noneTarget{this, "noneTarget"};
  Ui<Button> autoPickBtn{this, "autoPickBtn", &AutoPickPart::OnClickAutoPick};
  // Shares its handler with autoPickBtn, since the handler toggles. InitAutoPickPage shows one of
  // the two at a time.
  Ui<Button> stopAutoPickBtn{this, "stopAutoPickBtn", &AutoPickPart::OnClickAutoPick};
  Ui<Button> quickPickBtn{this, "quickPickBtn", &AutoPickPart::OnClickQuickPickBtn};
};
