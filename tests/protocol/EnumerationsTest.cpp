#include "protocol/Enumerations.h"

#include "base/EnumText.h"

#include <gtest/gtest.h>

TEST(Enumerations, HaveTheirTextsAtRunTime) {
  EXPECT_EQ(text::NameOf(msg::ActivityType::MonthlySignIn), "MonthlySignIn");
  EXPECT_EQ(text::FindEnum<msg::ActivityType>("MonthPay"), msg::ActivityType::MonthPay);
}
