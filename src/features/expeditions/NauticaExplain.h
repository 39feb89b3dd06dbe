/*
 * A panel of three numbers for each expedition level, which its owner opens with the expedition to
 * be explained and which its own button closes.
 */
#pragma once
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"

struct Expedition;

// What each expedition level allows.
class NauticaExplain : public Component {
 public:
  void Show(const Expedition& expedition);

 private:
  static constexpr int levels = 5;
  void Hide() { node.SetActive(false); }

  UiList<Text> playerLv{this, "playerLv", levels}, oneTime{this, "oneTime", levels}, today{this, "today", levels};
  Ui<Button> closeLevels{this, "closeLevels", &NauticaExplain::Hide};
};
