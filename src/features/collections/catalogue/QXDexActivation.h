#pragma once
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"
#include "features/collections/catalogue/ContentType.h"

// What can be activated: an entry of the catalogue, or one of its targets. It tells what that gives.
class QXDexActivation : public Component {
 public:
  void SetBtnState(ActiveStateType state);
  static void SetPropTextColor(Text& text, ActiveStateType state);

 protected:
  int m_ID = 0;  // by which the server knows it
  Ui<Text> m_Property{this, "m_Property"};

 private:
  void Activate();

  Ui<Button> m_ActivateBtn{this, "m_ActivateBtn", &QXDexActivation::Activate};
  Ui<Node> m_IsActive{this, "m_IsActive"}, m_CantActivate{this, "m_CantActivate"}, m_RedPoint{this, "m_RedPoint"};
};
