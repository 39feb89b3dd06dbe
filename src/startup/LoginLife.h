#pragma once

// When what belongs to a login begins and ends: LoginLife.cpp lists it all, in its order. What only hears and remembers
// is a `LoginData`, and needs no line there.

// What every login needs before anything is heard from the server.
class LogicModuleManager {
 public:
  static void InitializeAllModules();
  static void ResetAllModules();  // the connection was lost and is back
  static void UnInitializeAllModules();
  static bool IsInitialized();
};

// What hears the server from the login on.
class NetModuleManager {
 public:
  static void InitializeAllModules();
  static void UnInitializeAllModules();
  static bool IsInitialized();
};

namespace LoginLife {
void GoOn();  // over a new connection
void End();   // on the way back to the login
}
