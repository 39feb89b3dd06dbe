#pragma once
#include "framework/core/Singleton_Plano.h"

enum class ChatType;

// Lets what the team and those near by say scroll across a battle.
class BattleBulletManager : public Singleton_Plano<BattleBulletManager> {
 public:
  void OnBattleBegin() { SwitchBullet(true); }
  void OnBattleEnd();
  void SwitchBullet(bool switched);

 private:
  void DisplayBullet(int64_t fromGUID, ChatType chatType, const std::string& content, const std::string& playerName);

  bool _bulletSwitch = false;
};
