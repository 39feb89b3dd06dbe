#pragma once
#include "engine/input/Input.h"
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

  // What a player does. A press goes through hit test and delivery: it fails, and says why, if something lies above
  // the widget or the widget is off.
  void Press(const Component& widget) { Press(widget.node); }
  void Press(const Node& node);
  void Press(std::string_view path);  // "MailPage/sendBtn": each step at any depth
  void Press(Vec2 point);
  void Down(Vec2 point, int pointerId = -1);
  void Move(Vec2 point, int pointerId = -1);
  void Up(Vec2 point, int pointerId = -1);
  void Drag(Vec2 from, Vec2 to, int steps = 10);  // a frame each
  void Wheel(Vec2 point, float notches);
  void Pinch(Vec2 center, float from, float to, int steps = 10);
  void Press(Key key);
  void Type(std::string text);
  Vec2 CenterOf(const Node& node) const;  // on the screen

  std::vector<std::string> Texts() const;  // all that can be read

  // An error line that the test provokes. Any other one fails it, and so does one that does not come.
  void ExpectError(std::string part) { expected.push_back(std::move(part)); }
  void AllowErrors() { errorsAllowed = true; }  // for tests that feed in rubbish
  std::string Tree(const Node& node) const;     // a node a line: name, components, off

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
