#pragma once
#include "features/equipment/refine/RefineTabTemplete.h"

// Tabs that the forge has and the game does not use. Those for one piece show it, and what their outlines say.
class ResonanceTab : public RefineTabTemplete {
 public:
  static int GetResonanceUnlockRefineLevel(int /*resonanceId*/) { return 0; }
};
class EquipPromoteTab : public RefineTabTemplete {};

class GemRefineTab : public RefineTabTemplete {
 public:
  void InitTab(int64_t) override {}
};

class GemCrushTab : public RefineTabTemplete {
 public:
  void InitTab(int64_t) override {}
};
class GemGrindTab : public GemCrushTab {};
