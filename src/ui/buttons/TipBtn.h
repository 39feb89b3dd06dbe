#pragma once
#include "engine/widgets/Button.h"
#include "ui/shared_pages/ExplainType.h"

// The question mark that opens the rules of a feature.
class TipBtn : public Component {
 public:
  Setting<ExplainType> type{this, "type"};

  void OnCreate() override;
  static void Blank(Node& node);

 private:
  void Explain();

  Maybe<Button> btn{this, "btn"};  // else that of the same node
};
extern template ClassInfo& ClassInfo::Of<TipBtn>();
