#pragma once
#include "framework/core/Singleton_Plano.h"

// Opens the customer service, which wants to know the player's VIP level.
class AIHelpTool : public Singleton_Plano<AIHelpTool> {
 public:
  void CheckVipForAIHelp();
};
