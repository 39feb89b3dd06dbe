#pragma once
#include "framework/core/Singleton_Plano.h"

// Where features report what the player does. Nobody collects that.
class ActionPointManager : public Singleton_Plano<ActionPointManager> {
 public:
  void SendActionPoint(int /*apId*/, std::string_view /*param1*/, std::string_view /*param2*/,
                       std::string_view /*param3*/) {}
  void SendMainActionPoint(int /*apId*/, std::string_view /*param1*/, std::string_view /*param2*/,
                           std::string_view /*param3*/) {}
};
