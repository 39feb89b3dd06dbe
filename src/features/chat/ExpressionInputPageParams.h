#pragma once
#include "base/maths/Vectors.h"

// Tabs that an input does without.
enum class DonotShowExpression {
  None = 0,
  EmojiExtend = 1,
  Item = 2,
  Position = 4,
  EEAndP = 5,
  ItemAndPos = 6,
  All = 7
};

// OpenPage("ExpressionInputPage", ExpressionInputPageParams{DonotShowExpression::EEAndP});
struct ExpressionInputPageParams {
  DonotShowExpression _donotShowExpression = DonotShowExpression::None;
  Vec3 contentPos{};  // of the panel, from the middle
};
