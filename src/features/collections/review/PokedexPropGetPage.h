#pragma once
#include "ui/pages/QXPage.h"

struct PokedexPropGetPageParam {
  std::vector<std::pair<std::string, int>> integers = {};     // names and gains
  std::vector<std::pair<std::string, double>> percents = {};  // 0.05 is 5%
  std::string otherName = {};
  int otherValue = 0;
  std::string textId = {};  // of the title
};

class PokedexPropGetCell : public Component {
 public:
  void SetData(const std::string& propName, const std::string& propNum);

 private:
  Ui<Text> propNameTxt{this, "propNameTxt"}, propNumTxt{this, "propNumTxt"};
};

// Tells one by one what a step of the collection has given. It closes once all has been told.
class PokedexPropGetPage : public QXPage {
 public:
  using Parameter = PokedexPropGetPageParam;
  static Parameter Sample();
  void DoOpen() override;
  void DoClose(bool immediately) override;

 private:
  Routine OnGetRewardList();
  void OnClickConfirm();

  Ui<Text> textKit{this, "textKit"};
  Ui<Node> titleTeXiao{this, "titleTeXiao"};
  Cell<PokedexPropGetCell> cellPrefab{this, "cellPrefab"};
  Ui<Button> btnObj{this, "btnObj", &PokedexPropGetPage::OnClickConfirm};
};
