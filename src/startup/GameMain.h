#pragma once
#include "engine/nodes/Component.h"

// The client as a whole: drives its stages, and leads it back to the login. The program puts it on "/GameMain" of the first
// scene, where tests of pages do without it.
class GameMain : public Component {
 public:
  static constexpr int Order = -20;
  static GameMain* Instance() { return instance; }
  static inline bool ApplicationIsQuitting = false;

  // Tears down everything of this login and begins the start-up again. May be called from anywhere: it happens when
  // the frame's other calls are over.
  static void BackToLogin();
  static void OnNetworkReconnect();  // puts back what belonged to the interrupted connection

  void OnCreate() override;
  void OnStart() override;
  void OnFrame() override;
  void OnLateFrame() override;
  void OnPhysicsStep() override;
  void OnQuit() override { ApplicationIsQuitting = true; }

 private:
  void TearDown();

  static inline Handle<GameMain> instance;
  bool goesBack = false;
};
