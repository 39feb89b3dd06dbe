#pragma once
#include "framework/core/Singleton_Plano.h"

// Holds most queues of effects back while a page or a battle wants the screen for itself.
class UIEffectValidManager : public Singleton_Plano<UIEffectValidManager> {
 public:
  void Initialize();
  void UnInitialize() { Lasting().End(); }

  static void HideUIEffect();
  static void ShowUIEffect();
};
