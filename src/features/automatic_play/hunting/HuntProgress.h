#pragma once
#include "protocol/scene.h"

// What a hunt has brought so far. Both pages that begin one keep the server's last word on it.
//   HuntProgress progress;      progress.Ask();      On(&Page::Show) -> progress.Take(message)
struct HuntProgress {
  msg::SCSceneGetBotInfo botInfo;

  static void Request();
  void Take(const msg::SCSceneGetBotInfo& message);  // and tells whoever shows it
  void Explain() const;                              // opens the page of its details
};
