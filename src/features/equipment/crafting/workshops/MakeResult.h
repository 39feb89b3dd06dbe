#pragma once
#include "protocol/common.h"
#include "protocol/crafting.h"
#include "tables/ItemStrings.h"

// What "UIMakeGetPage" shows: something was made or taken apart, and taught the player something.
struct MakeResult {
  enum class Kind { None, Made, TakenApart };

  MakeResult() = default;
  explicit MakeResult(const msg::SCComposeItem& made) : kind(Kind::Made), skill(made.skillInfo), exp(made.getExp) {
    if (made.receivedItem) received = {made.receivedItem};
  }
  explicit MakeResult(const msg::SCDecomposeItem& reply)
      : kind(Kind::TakenApart), received(reply.receivedItem), skill(reply.skillInfo), exp(reply.getExp) {}

  Kind kind = Kind::None;
  ItemList received{};
  msg::Ref<msg::LifeSkill> skill{};  // as it is now
  int exp = 0;
  Callback<void()> func{};  // when the page has closed
};
