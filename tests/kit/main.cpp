/*
 * Runs all the tests, with only errors let into the log.
 */
#include "base/Log.h"

#include <gtest/gtest.h>

int main(int argc, char** argv) {
  testing::InitGoogleTest(&argc, argv);
  Log::SetLowest(Log::Kind::Error);
  return RUN_ALL_TESTS();
}
