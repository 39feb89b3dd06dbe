#pragma once
#include "assets/preload/IWebNode.h"
#include "base/Callback.h"
#include "engine/routines/Routine.h"

// Waits for a list of nodes, and tells when the last one is through.
class WebGroup : public WebNode {
 public:
  using Action = Callback<void(WebGroup&)>;

  WebGroup(std::optional<WebNodes> nodes, Action completed);
  WebGroup(const WebGroup&) = delete;
  ~WebGroup() override { waiting.Stop(); }

  void Kill() override;
  bool isDone() const override { return nodeState.isLoaded; }

  WebNodes nodes;  // those that are added meanwhile are waited for too

 private:
  Routine Wait(Action completed);

  Running waiting;
};
