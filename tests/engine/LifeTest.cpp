#include "engine/templates/Class.h"
#include "engine/templates/Ui.h"
#include "kit/Play.h"

namespace {
std::string calls;

struct Speaker : Component {
  Setting<std::string> name{this, "name", "x"};
  void Say(char c) { calls += *name + c + ' '; }
  void OnCreate() override { Say('c'); }
  void OnEnable() override { Say('e'); }
  void OnStart() override { Say('s'); }
  void OnFrame() override { Say('f'); }
  void OnDisable() override { Say('d'); }
  void OnDestroy() override { Say('x'); }
};

struct LifeTest : Play {
  LifeTest() { calls.clear(); }
  static std::string Take() { return std::exchange(calls, {}); }
};
}

TEST_F(LifeTest, CallsComeInOrder) {
  Node& node = MakeNode("a");
  node.Add<Speaker>();
  EXPECT_EQ(Take(), "xc xe ");
  Frames(1);
  EXPECT_EQ(Take(), "xs xf ");
  node.SetActive(false);
  Frames(1);
  EXPECT_EQ(Take(), "xd ");
  node.SetActive(true);
  Destroy(&node);
  EXPECT_EQ(Take(), "xe ");
  Frames(1);
  EXPECT_EQ(Take(), "xf xd xx ");
}
