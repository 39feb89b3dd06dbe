#pragma once
#include "ui/pages/QXPage.h"
#include "ui/shared_pages/ExplainType.h"

// How the page is opened: `OpenPage("ExplainPage", ExplainPageParam{.type = ExplainType::Ladder});`
struct ExplainPageParam {
  ExplainType type = ExplainType::None;
  std::string explainText = {};  // shown as it is where there is no type

  static ExplainPageParam From(const std::string& option);  // "type=UnionGuild"
};

class ExplainPageLine : public Component {
 public:
  // A line for each part between "*"; one that begins with "$" has no mark before it.
  static void AddAll(const Cell<ExplainPageLine>& line, Node* parent, std::string_view text);

  void SetText(const std::string& value) { text = value; }
  void SetHeaderIconActive(bool value) { headerIcon->SetActive(value); }

 private:
  Ui<Node> headerIcon{this, "headerIcon"};
  Ui<Text> text{this, "text"};
};
extern template ClassInfo& ClassInfo::Of<ExplainPageLine>();

// The rules of a feature, a line for each part between "*".
class ExplainPage : public QXPage {
 public:
  using Parameter = ExplainPageParam;
  static Parameter Sample();
  void DoOpen() override;

 private:
  void ShowText(const std::string& text);

  Ui<Button> close{this, "close", &ExplainPage::Close};
  Ui<Node> lineItemRoot{this, "lineItemRoot"};
  Cell<ExplainPageLine> lineItemPrefab{this, "lineItemPrefab"};
};
