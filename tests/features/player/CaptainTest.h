/*
 * Gives the tests of the player's pages the sample data and short ways to open a page, fill a
 * field and collect tips.
 */
#pragma once
#include <gmock/gmock.h>

#include "engine/widgets/InputField.h"
#include "framework/events/EventManager.h"
#include "kit/game/GivenSamples.h"
#include "kit/game/Paged.h"
#include "kit/game/Pictured.h"
#include "kit/game/TapAndRead.h"
#include "ui/pages/PageManager.h"

// The sample player with the own page open.
struct CaptainTest : Paged {
  void SetUp() override {
    Paged::SetUp();
    GivenSamples();
  }
  void Open(const std::string& page, Any param = {}) {
    OpenPage(page, std::move(param));
    Frames(3);
  }
  static void Write(std::string_view field, const std::string& words) {
    FindShown(field)->Get<InputField>()->SetText(words);
  }
  // Looks three times, 2.2 seconds apart. A text that stays is collected more than once, so check
  // what is contained and not how often.
  std::vector<std::string> Tips() {  // one after the other
    std::vector<std::string> all;
    for (int i = 0; i < 3; ++i) {
      Advance(0.5);
      std::ranges::copy(Texts(), std::back_inserter(all));
      Advance(1.7);
    }
    return all;
  }
};
