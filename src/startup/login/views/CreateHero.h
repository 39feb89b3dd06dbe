#pragma once
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/InputField.h"
#include "engine/widgets/Toggle.h"

class StageLogin;

// Gives a new role its name and sex.
class CreateHero : public Component {
 public:
  void Open() { node.SetActive(true); }
  void Close() { node.SetActive(false); }
  void Toggle(bool isSelect) { sexMan = isSelect; }
  void SendRandName();
  void RefreshRandomName(const std::string& name);  // and the role is made with it
  void CreateAccount();

 private:
  StageLogin& Stage() const;

  Ui<InputField> nameInput{this, "nameInput"};
  Ui<::Toggle> man{this, "man", &CreateHero::Toggle};
  Ui<Button> create{this, "create", &CreateHero::CreateAccount};
  bool sexMan = false;
};
extern template ClassInfo& ClassInfo::Of<CreateHero>();
