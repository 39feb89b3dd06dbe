#pragma once
#include "engine/widgets/Button.h"
#include "engine/widgets/InputField.h"

// Takes a gift code. The page around it shows what it brings.
class PlayerInfoRedeemCodeSubPage : public Component {
 public:
  void OnEnable() override { m_inputField->SetText(""); }
  void Hide() { node.SetActive(false); }

 private:
  void OnValidateInput(const std::string& text);
  void OnOkClick();

  Ui<InputField> m_inputField{this, "InputField"};
  Ui<Button> okBtn{this, "okBtn", &PlayerInfoRedeemCodeSubPage::OnOkClick};
  Ui<Button> closeBtn{this, "closeBtn", &PlayerInfoRedeemCodeSubPage::Hide};

  void OnCreate() override { m_inputField->onChange.Add({this, &PlayerInfoRedeemCodeSubPage::OnValidateInput}); }
};
