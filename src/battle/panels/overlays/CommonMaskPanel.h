#pragma once
#include "engine/widgets/Button.h"
#include "framework/core/CommonMonoBase.h"

// Lies behind whichever panel asks for it, and tells that panel of a tap beside it.
class CommonMaskPanel : public CommonMonoBase {
 public:
  using CommonMonoBase::Init;
  void Init();  // from now on it hears, shown or not
  Scope& Lasting() { return listening; }

 private:
  void OnSetCommonMaskPanelActive(bool active) { node.SetActive(active); }
  void OnCloseBtn();

  Ui<Button> closeBtn{this, "closeBtn", &CommonMaskPanel::OnCloseBtn};
  Scope listening;
};
