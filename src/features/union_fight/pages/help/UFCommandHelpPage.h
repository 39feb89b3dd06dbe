#pragma once
#include "ui/pages/QXPage.h"
#include "ui/pictures/TextureKit.h"

// A page of the handbook: text, or one or two pictures.
class UFHandbookSide : public Component {
 public:
  void Show(bool isText, std::string_view contents, int number, int count);

 private:
  Ui<Text> text{this, "text"}, pageNum{this, "pageNum"};
  Ui<TextureKit> topPic{this, "topPic"}, bottomPic{this, "bottomPic"};
};

// The handbook of whoever commands the union's fleet, two pages at a time.
class UFCommandHelpPage : public QXPage {
 public:
  void DoOpen() override;

 private:
  Routine Open();
  void RefreshInfo(int index);
  void OnPrevious() { RefreshInfo(currIndex - 1); }
  void OnNext() { RefreshInfo(currIndex + 1); }

  Ui<Node> content{this, "content"}, effectParent{this, "effectParent"};
  Ui<Text> title{this, "title"};
  Ui<UFHandbookSide> left{this, "left"}, right{this, "right"};
  Ui<Button> previousObj{this, "previousObj", &UFCommandHelpPage::OnPrevious};
  Ui<Button> nextObj{this, "nextObj", &UFCommandHelpPage::OnNext};
  int pageCount = 0, currIndex = 0;
};
