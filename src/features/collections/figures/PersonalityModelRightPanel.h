/*
 * Declares the detail side of the figures tab. Its buttons work on the figure given last: they
 * unlock it after a question, start or end its use, or open a page that shows it large.
 */
#pragma once
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"
#include "features/collections/figures/PersonalityModelLeftItemData.h"
#include "ui/pictures/TextureKit.h"

// All about the figure that is looked at, and what can be done with it.
class PersonalityModelRightPanel : public Component {
 public:
  // Has to come before the buttons are used, since selectData starts with tableId 0 and no table
  // row.
  void RefreshUI(const PersonalityModelLeftItemData& data);

 private:
  void OnUnLock() { Run(UnlockAfterQuestion()); }
  void OnUseBtn() { Use(true); }
  void OnCancelUseBtn() { Use(false); }
  void OnPreviewBtn();
  // Sends the request at once, without a question, for the figure held at the time of the press.
  void Use(bool isUse);
  Routine UnlockAfterQuestion();

  Ui<Text> npcName{this, "npcName"}, useScene{this, "useScene"}, desc{this, "desc"}, getInfo{this, "getInfo"};
  Ui<TextureKit> icon{this, "icon"};
  Ui<Button> unLock{this, "unLock", &PersonalityModelRightPanel::OnUnLock};
  Ui<Button> useBtn{this, "useBtn", &PersonalityModelRightPanel::OnUseBtn};
  Ui<Button> cancelUseBtn{this, "cancelUseBtn", &PersonalityModelRightPanel::OnCancelUseBtn};
  Ui<Button> previewBtn{this, "previewBtn", &PersonalityModelRightPanel::OnPreviewBtn};
  // A copy, so a refreshed cell in the list doesn't alter it until RefreshUI is called again.
  PersonalityModelLeftItemData selectData;
};
