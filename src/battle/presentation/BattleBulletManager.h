#pragma once
#include "framework/core/Singleton_Plano.h"

enum class ChatType;

// Lets what the team and those near by say scroll across a battle, unless the player has switched that off.
class BattleBulletManager : public Singleton_Plano<BattleBulletManager> {
 public:
  void OnBattleBegin();
  void OnBattleEnd();
  void SwitchBullet(bool switched);
  bool IsOn() const { return _bulletSwitch; }

 private:
  void DisplayBullet(int64_t fromGUID, ChatType chatType, const std::string& content, const std::string& playerName);

  bool _bulletSwitch = false;
};
