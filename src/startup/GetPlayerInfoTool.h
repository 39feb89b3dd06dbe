#pragma once

// Collects what the server tells of the player after the login, and asks again for what did not come.
class GetPlayerInfoTool {
 public:
  static void Initialize();  // hears the replies; once while it is at work
  static void Reset();
  static void UnInitialize();
  static bool IsValid();

  static void OnSceneEnter();  // from now on, what is missing is asked for
  static void Tick();          // each frame in a scene
  static bool IsDataInited();
  static void RequestLack();
};
