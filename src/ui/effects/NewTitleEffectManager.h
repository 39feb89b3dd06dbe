#pragma once
#include "ui/effects/HeldAtlas.h"
#include "ui/effects/UIEffectManager.h"

namespace msg {
struct SCOnTitleChanged;
}

// Shows a banner for each title that the player has just earned, one after the other.
class NewTitleEffectManager : public Component {
 public:
  static NewTitleEffectManager& Instance() { return UIEffectManager::Beside<NewTitleEffectManager>(); }

  void Initialize();
  void Unitialize();
  Scope& Lasting() { return session; }

  void PlayEffect(int titleId);  // also for a title that came as a reward

  void OnFrame() override;

 private:
  void RecvTitleChanged(const msg::SCOnTitleChanged& change);
  Routine AddTitleEffect(int titleId);
  void Dress(Node& banner, int titleId) const;

  HeldAtlas atlas;
  std::deque<int> titleToshow;
  Scope session;
};
