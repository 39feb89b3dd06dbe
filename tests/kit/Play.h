#pragma once
#include "engine/nodes/Engine.h"

#include <gtest/gtest.h>

// A test that plays: the clock is driven, files lie in a folder of its own, and afterwards nothing may be left over.
//   struct PageTest : Play {};
//   TEST_F(PageTest, ...) { ...; Frames(3); }
class Play : public testing::Test {
 public:
  void Frames(int count, double seconds = 1.0 / 30);
  void Advance(double seconds);  // in frames of a thirtieth
  bool Until(const std::function<bool()>& test, double limit = 10);

  // An error line that the test provokes. Any other one fails it, and so does one that does not come.
  void ExpectError(std::string part) { expected.push_back(std::move(part)); }
  void AllowErrors() { errorsAllowed = true; }  // for tests that feed in rubbish
  std::string Tree(const Node& node) const;  // a node a line: name, components, off

 protected:
  Play();
  ~Play() override;
  void TearDown() override;

 private:
  const std::string folder;
  int observer;
  std::vector<std::string> expected;
  bool errorsAllowed = false;
};
