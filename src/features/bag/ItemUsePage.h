#pragma once
#include "engine/widgets/InputField.h"
#include "ui/pages/QXPage.h"

struct ItemUsePageParam {
  int allcoun = 1;                 // how many there are
  std::string titl = {};           // the item's name
  Callback<void(int)> selec = {};  // hears how many to use
};

// Asks how many of an item to use; always begins at one.
class ItemUsePage : public QXPage {
 public:
  void OnCreate() override;
  static ItemUsePageParam Sample();
  void DoOpen() override;
  void DoReopen() override { DoOpen(); }
  void InitData(int count, const std::string& itemName, Callback<void(int)> selectResut);
  void Affirm();
  void ClickChanggeCount(int step) { ValueChange(curCount + step); }

 private:
  void OnInputValueChange(const std::string& typed);
  void ValueChange(int count);
  void Less() { ClickChanggeCount(-1); }
  void More() { ClickChanggeCount(1); }

  Ui<Text> title{this, "title"};
  Ui<Button> less{this, "minus", &ItemUsePage::Less};
  Ui<InputField> curTex{this, "curTex"};
  Ui<Button> more{this, "plus", &ItemUsePage::More};
  Ui<Button> confirm{this, "confirm", &ItemUsePage::Affirm};
  int curCount = 1;
  int allCount = 1;
  Callback<void(int)> callback;
};
