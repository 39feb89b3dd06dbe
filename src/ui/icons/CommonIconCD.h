#pragma once
#include "engine/widgets/Image.h"

struct BagCell;

// The shade that sweeps off the icon of an item while it cools down, and the flash when it can be used again.
class CommonIconCD : public Component {
 public:
  void SetCDEffectStyle(const BagCell& cell, Callback<void()> onReady = {});  // nothing for an item that is ready
  void SetMaskStyle(bool mask);                                               // all shaded, or not at all
  void ResetData();

  void OnFrame() override;

 private:
  enum class Phase { Idle, Sweeping, Flashing };
  void Sweep();
  float TimeLeft() const;  // seconds

  Ui<Image> image{this, "image"};
  Ui<Node> effect{this, "effect"};
  Callback<void()> callback;
  Phase phase = Phase::Idle;
  int64_t readyAt = 0;              // by the server's clock
  float allTime = 0, waitTime = 0;  // seconds: of the whole cool-down, that the flash has shown
};
extern template ClassInfo& ClassInfo::Of<CommonIconCD>();
