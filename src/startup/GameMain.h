#pragma once
#include "engine/nodes/Component.h"

enum class FightType : int32_t;

// The client as a whole: drives its stages, and leads it back to the login. The program puts it on "/GameMain" of the
// first scene, where tests of pages do without it.
class GameMain : public Component {
 public:
  static constexpr int Order = -20;
  static GameMain* Instance() { return instance; }
  static inline bool ApplicationIsQuitting = false;

  // Where the account comes from, if not from the account page: a shop's SDK, or a code that a phone scans.
  static inline bool isSDKLogin = false, isPCQRLogin = false;

  static inline int curRaidRunMapId = -1;  // the run-map copy that was entered last
  static inline float hpPer = 1;           // the part of the player's health that is left in it
  static inline int fightSceneId = 2;      // of the developers' test fights

  // Tears down everything of this login and begins the start-up again. May be called from anywhere: it happens when
  // the frame's other calls are over.
  static void BackToLogin();
  static void OnNetworkReconnect();  // puts back what belonged to the interrupted connection

  static void ToBattle(FightType fightType);
  static bool IsClientInBattle();

  void OnCreate() override;
  void OnStart() override;
  void OnFrame() override;
  void OnLateFrame() override;
  void OnPhysicsStep() override;
  void OnPause(bool pause) override;
  void OnQuit() override { ApplicationIsQuitting = true; }

 private:
  static void TearDown();

  static inline Handle<GameMain> instance;
  bool goesBack = false;
};
extern template ClassInfo& ClassInfo::Of<GameMain>();
