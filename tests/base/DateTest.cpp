/*
 * Checks Date and TimeSpan at their edges: the two zero points, text patterns, values that must be
 * refused and the splitting of a span. Each test stands alone.
 */
#include "base/Date.h"

#include "base/Errors.h"

#include <gtest/gtest.h>

namespace {
TEST(Date, ConvertsToAndFromUnixTime) {
  EXPECT_EQ(Date::FromUnix(0), Date(1970, 1, 1));
  EXPECT_EQ(Date(1970, 1, 1).Unix(), 0);
  // Unix() cuts toward zero: a span of 1 before the epoch still gives 0, where rounding down would
  // give -1.
  EXPECT_EQ((Date(1970, 1, 1) - TimeSpan(1)).Unix(), 0);
  EXPECT_EQ((Date(1970, 1, 1) - TimeSpan(10001)).Unix(), -1);
  EXPECT_EQ(Date(1, 1, 1).Ticks(), 0);
}

TEST(Date, WritesPatterns) {
  Date date(2024, 2, 29, 15, 4, 5, 67);
  EXPECT_EQ(date.Text("yyyyMMddHHmmssfff"), "20240229150405067");
  // Single letters write no leading zero and h counts twelve hours, so 15 becomes 3.
  EXPECT_EQ(date.Text("yyyy/M/d h:m:s"), "2024/2/29 3:4:5");
  EXPECT_EQ(date.Weekday(), 4);
  EXPECT_EQ((date + std::chrono::hours(24)).Text("yyyy-MM-dd HH:mm"), "2024-03-01 15:04");
}

TEST(Date, RefusesWhatIsNoDate) {
  EXPECT_THROW(Date(2023, 2, 29), OutOfRange);
  EXPECT_THROW(Date(10000, 1, 1), OutOfRange);
  EXPECT_THROW(Date(2023, 1, 1, 24), OutOfRange);
  EXPECT_THROW(Date::FromUnix(INT64_MAX), OutOfRange);
  EXPECT_THROW(Date::FromUnix(INT64_MIN), OutOfRange);
  EXPECT_THROW(Date(9999, 12, 31) + std::chrono::hours(24), OutOfRange);
}

TEST(TimeSpan, FallsIntoParts) {
  // 90061.5 seconds are 86400 + 3600 + 60 + 1.5, hence one of each part and 500 milliseconds.
  auto span = TimeSpan::FromSeconds(90061.5);
  EXPECT_EQ(std::tuple(span.Days(), span.Hours(), span.Minutes(), span.Seconds(), span.Milliseconds()),
            std::tuple(1, 1, 1, 1, 500));
  EXPECT_EQ((-span).Hours(), -1);
  EXPECT_DOUBLE_EQ(TimeSpan(std::chrono::minutes(90)).TotalHours(), 1.5);
}
}
