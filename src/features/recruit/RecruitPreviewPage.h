#pragma once
#include "tables/ItemStrings.h"
#include "ui/pages/QXPage.h"
#include "ui/pictures/TextureKit.h"

// Whom a pool can give, and whose chance is up.
struct RecruitPreviewInfo {
  ItemList previews{};
  std::vector<int> chanceUpHeroIds{};
};

class PreviewCell : public Component {
 public:
  void SetData(int heroId, bool isChanceUp);

 private:
  Ui<TextureKit> heroIcon{this, "heroIcon"};
  Ui<Text> heroName{this, "heroName"}, quality{this, "quality"};
  Ui<Node> tip{this, "tip"};
};

// The heroes of a pool, those with a better chance first.
class RecruitPreviewPage : public QXPage {
 public:
  using Parameter = RecruitPreviewInfo;
  static Parameter Sample();
  void DoOpen() override;

 private:
  Cell<PreviewCell> preview{this, "preview"};
};
