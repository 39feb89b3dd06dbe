#pragma once
#include "engine/widgets/InputField.h"
#include "ui/pages/QXPage.h"

// The player reports a fault of the game: its kind, some words, the log, and a picture if wanted.
class CauseOfDeathPage : public QXPage {
 public:
  void DoOpen() override;
  void ToggleGroupsOks(int id);
  void ToggleOk() { SetShot(!screenShot); }
  void BtnClick();

 private:
  void SetShot(bool isWanted);
  void ShowMarks();
  void ShowButton(const char* key, bool isOn);

  UiList<Node> oks{this, "oks", 4};  // the mark of each kind
  Ui<Node> shot{this, "shot"};
  Ui<InputField> input{this, "input"};
  Ui<Button> btn{this, "btn", &CauseOfDeathPage::BtnClick};
  Ui<Button> close{this, "close", &CauseOfDeathPage::Close};
  int bugType = 3;
  bool screenShot = true;
};
