#pragma once
#include "data/LoginData.h"

// Holds most queues of effects back while a page or a battle wants the screen for itself.
class UIEffectValidManager : public LoginData {
 public:
  static UIEffectValidManager& Instance() { return Data<UIEffectValidManager>(); }
  void Listen() override;

  static void HideUIEffect();
  static void ShowUIEffect();
};
