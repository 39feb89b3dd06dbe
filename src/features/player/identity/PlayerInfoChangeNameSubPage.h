#pragma once
#include "engine/widgets/InputField.h"
#include "ui/pages/QXPage.h"

namespace msg {
struct SCPlayerRename;
}

// Takes a new name for the player. It is opened as the page "ChangeNamePage", or another page holds one.
class PlayerInfoChangeNameSubPage : public QXPage {
 public:
  void DoOpen() override;
  void RegisiterCallBack(Callback<void(const std::string& name)> onName, bool needsCard);
  void OnOkClick();

  Ui<InputField> m_inputField{this, "InputField"};

 private:
  bool IsAllowed(const std::string& name) const;
  bool HasRenameCard() const;
  void ChangeNameCall(const msg::SCPlayerRename& reply);

  Ui<Button> okBtn{this, "okBtn", &PlayerInfoChangeNameSubPage::OnOkClick};
  Callback<void(const std::string&)> OnChangeNameClick;
  bool m_CheckBag = true;
};
extern template ClassInfo& ClassInfo::Of<PlayerInfoChangeNameSubPage>();

// The player's character in the scene, if there is one, bears the name at once.
void RenameOwnCharacter(const std::string& name);
