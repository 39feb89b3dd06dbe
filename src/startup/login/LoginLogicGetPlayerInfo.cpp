/*
 * Starts the fetching of the player's data and, once that reports success, readies the pages and
 * the reconnect logic before telling the login manager.
 */
#include "startup/login/LoginLogicGetPlayerInfo.h"

#include "network/session/NetworkLogicController.h"
#include "ui/pages/PageFactory.h"
#include "ui/pages/PageManager.h"

void LoginLogicGetPlayerInfo::Enter() {
  LoginLogicBase::Enter();
  LogicManager().OnGetPlayerInfoBegin({this, &LoginLogicGetPlayerInfo::OnGetPlayerInfoSuccess});
}

void LoginLogicGetPlayerInfo::OnGetPlayerInfoSuccess() {
  // A later login that finds the page manager initialised leaves its factory alone.
  if (PageManager::Exists() && !PageManager::Instance().Initialized()) {
    PageManager::Instance().Initialize();
    PageManager::Instance().SetPageFactory(std::make_unique<PageFactory>());
  }
  NetworkLogicController::Instance().InitializeReconnectLogic();
  LogicManager().OnGetPlayerInfoSuccess();
}
