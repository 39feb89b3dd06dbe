#pragma once
#include "data/settings/GameUserData.h"
#include "kit/Play.h"
#include "local_servers/accounts/Accounts.h"
#include "local_servers/accounts/AccountServer.h"
#include "local_servers/accounts/GameLogins.h"
#include "local_servers/GameServer.h"
#include "startup/stages/StageLogin.h"

// The whole client from its first frame on, against servers of its own that know the account "mariner".
class Started : public Play {
 public:
  static constexpr const char *user = "mariner", *password = "long-enough";

  Accounts accounts;
  GameServer game;
  GameLogins logins{game, accounts};
  AccountServer accountServer{accounts, {.gamePort = game.Port()}};

  // Servers and tables work in real time, so the game's clock runs slowly meanwhile.
  testing::AssertionResult Wait(const std::function<bool()>& test);
  testing::AssertionResult WaitFor(std::string_view words);  // until a text on the screen holds them
  bool Shows(std::string_view words) const;
  void Pass(double seconds);  // with the game server at work

  void Fill(std::string_view field, const std::string& text);
  void PressText(std::string_view words);  // the topmost button that says so
  void Confirm();                          // the open box

  void Remember();  // the account, so that it logs in by itself
  testing::AssertionResult WaitForServerPage();
  testing::AssertionResult OpenServerPage();  // with that account, and the terms accepted
  void ChooseServer(std::string_view group, std::string_view name);
  testing::AssertionResult WaitForTown();

  static StageLogin& LoginStage();
  static LoginLogicType State() { return LoginStage().GetLoginState(); }

 protected:
  void SetUp() override;
  void TearDown() override;
};
