/*
 * Declares a dialog that takes its words from the open args and gives back one index, whether an
 * answer or the panel was tapped.
 */
#pragma once
#include "story/dialogs/DialogBase.h"
#include "story/dialogs/talks/DialogView.h"

// One line with answers, all from its opener.
class SimpleDialog : public DialogBase {
 public:
  void OnClickDialog();
  void HandleChoiceItemClick(ComplexDialogChoiceItem* sender);

 protected:
  DialogData CreateResultArgs() override;
  void DoSetData() override;

 private:
  Ui<Text> nameLabel{this, "nameLabel"}, contentLabel{this, "contentLabel"};
  Ui<Button> panel{this, "panel", &SimpleDialog::OnClickDialog};
  Ui<ScrollView> choicesScrollView{this, "choicesScrollView"};
  Cell<ComplexDialogChoiceItem> choiceItemTemplate{this, "choiceItemTemplate"};
  Setting<int> maxDisplayChoiceItemCount{this, "maxDisplayChoiceItemCount", 4};
  // Written by a tap just before Close; 0 until then.
  int choice = 0;
};
