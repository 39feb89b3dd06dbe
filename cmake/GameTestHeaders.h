#pragma once
#include "GameHeaders.h"
#include "TestHeaders.h"

#line 7 "GameTestHeaders.h"  // the checks name their file; a whole path would keep worktrees from sharing objects
namespace precompiled {
inline void UseChecks(std::string text, int number, int64_t large, size_t size, float real) {
  EXPECT_EQ(text, text) << text << number;
  EXPECT_EQ(text, "");
  EXPECT_EQ(number, 0);
  EXPECT_EQ(large, 0);
  EXPECT_EQ(size, 0u);
  EXPECT_FLOAT_EQ(real, 0);
  EXPECT_THAT(text, testing::HasSubstr(""));
  EXPECT_THAT(std::vector<int>(), testing::ElementsAre(0, 0));
  EXPECT_THAT(std::vector<std::string>(), testing::ElementsAre("", ""));
}
}
