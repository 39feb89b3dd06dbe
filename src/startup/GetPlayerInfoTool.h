#pragma once

// Collects all that the server tells about the player after the login.
class GetPlayerInfoTool {
 public:
  static void Initialize();
  static void Reset();
};
