/*
 * Takes a redeem code, strips it to ASCII letters and digits while it is typed, and sends it on
 * OK. The rewards are shown by PlayerIdentityPage when the reply comes.
 */
#include "features/player/identity/PlayerInfoRedeemCodeSubPage.h"

#include "protocol/login.h"
#include "ui/GlobalLazyMessageManager.h"

static Class<PlayerInfoRedeemCodeSubPage> playerInfoRedeemCodeSubPageEntry{"PlayerInfoRedeemCodeSubPage"};

static bool IsCodeLetter(char letter) {
  return (letter >= '0' && letter <= '9') || (letter >= 'A' && letter <= 'Z') || (letter >= 'a' && letter <= 'z');
}

void PlayerInfoRedeemCodeSubPage::OnValidateInput(const std::string& text) {
  std::string code = text;
  // AB-12 becomes AB12. The field is written only if something was removed, so clean text is left
  // alone.
  if (std::erase_if(code, std::not_fn(&IsCodeLetter)) > 0) m_inputField->SetText(std::move(code));
}

void PlayerInfoRedeemCodeSubPage::OnOkClick() {
  constexpr size_t longest = 18;
  const std::string code = m_inputField->GetText();
  auto& tips = GlobalLazyMessageManager::Instance();
  if (code.empty()) return tips.CreateGlobalPopTip("redeemCodeCanntBeNull");
  // 18 characters still pass, 19 do not.
  if (code.size() > longest) return tips.CreateGlobalPopTip("redeemCodeTooLong");
  Hide();
  Ask(msg::CSRewardCode{.code = code});
}
