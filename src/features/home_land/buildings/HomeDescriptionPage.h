#pragma once
#include "ui/pages/QXPage.h"
#include "ui/pictures/TextureKit.h"
#include "ui/shared_pages/ExplainPage.h"

struct TableHomeBuildingType;

// How a type of building works: a picture in each tab but the last, which has the text.
class HomeDescriptionPage : public QXPage {
 public:
  static int Sample();
  void DoOpen() override;

 private:
  void OnClickTab(int index);

  Cell<Toggle> tabPref{this, "tabPref"};
  Ui<Node> picContent{this, "picContent"}, textContent{this, "textContent"}, lineItemRoot{this, "lineItemRoot"};
  Ui<TextureKit> pic{this, "pic"};
  Cell<ExplainPageLine> lineItemPrefab{this, "lineItemPrefab"};
  const TableHomeBuildingType* type = nullptr;
};
