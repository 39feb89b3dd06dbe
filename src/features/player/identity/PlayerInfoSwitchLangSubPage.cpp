#include "features/player/identity/PlayerInfoSwitchLangSubPage.h"

#include "startup/login/views/LoginAcount.h"

static Class<PlayerInfoSwitchLangSubPage> playerInfoSwitchLangSubPageEntry{
    "PlayerInfoSwitchLangSubPage", {{"SelectLanguage", &PlayerInfoSwitchLangSubPage::SelectLanguage}}};

void PlayerInfoSwitchLangSubPage::SelectLanguage(const std::string& langCode) {
  LoginAcount::ConfirmLanguageChange(langCode, {this, &PlayerInfoSwitchLangSubPage::CloseLanguagePanel});
}
