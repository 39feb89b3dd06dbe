/*
 * Handles role creation after the game login. An account that already has a role passes straight
 * through to the player info step; otherwise the step waits until the server confirms the new
 * role.
 */
#include "startup/login/LoginLogicCreatePlayer.h"

#include "data/settings/GameUserData.h"
#include "framework/config/GameConfig.h"
#include "network/Talk.h"

void LoginLogicCreatePlayer::Enter() {
  LoginLogicBase::Enter();
  On(&LoginLogicCreatePlayer::SCGetRandomNameCallback);
  On(&LoginLogicCreatePlayer::SCCreatePlayerCallback);
  if (!Account().login.isFirstCreated) return Done();
  // Only a step that waits for the player needs this; the shortcut above has already moved on.
  LogInAgainOnNewLine();
  LogicManager().OnCreatePlayer();
}

void LoginLogicCreatePlayer::Done() {
  LogicManager().OnEnterGameSuccess();
  LogicManager().SwitchState(LoginLogicType::GetPlayerInfo);
}

void LoginLogicCreatePlayer::ReplayCreatePlayer(int gender, const std::string& name) {
  const GameConfig& config = GameConfig::Instance();
  Ask(msg::CSCreatePlayer{.playerName = name,
                          .gender = gender,
                          .platformUid = Account().login.userName,
                          .channelId = config.ChannelId(),
                          .sdkUserId = Account().login.sdkUserId,
                          .channelGroup = config.ChannelGroup()});
}

void LoginLogicCreatePlayer::ReplayGetRandomPlayerName(int gender) { Ask(msg::CSGetRandomName{.gender = gender}); }
