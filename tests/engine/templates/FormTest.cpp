/*
 * Feeds text to form::Read and compares the resulting tree, its written form and its error
 * messages with what is expected. Sample serves the first, second and last test, and the first
 * looks up nodes, parts and settings by position, so reordering Sample breaks it. Errors are
 * checked word for word, line number included. The last test damages Sample with Mutated and asks
 * that any text still accepted survives being written and read again.
 */
#include "engine/templates/Form.h"
#include "engine/templates/Mutated.h"

#include <gmock/gmock.h>

namespace {
constexpr std::string_view Sample = R"(MessageBoxWindow  rect=stretch  +MessageBoxWindow titleTxt=@Title/Text
  Title  pos=(0,120,0.5) active=false layer=5
    Text  +Text text="Ti\"t\\le\n\t海" color=#FFEECCFF size=-2.5

  Ok  +Image sprite=asset"ui/btn ok" -Button onClick=@/.MessageBoxWindow.ClickYes(1, "a") "Two words"=Word
"A row"  +Clip keys=curve(Loop Clamp, 0 0 1 1, 1 2 inf 0) events=[{time=0.5, call="x"}, {}] none=[] own=@.Clip
)";

TEST(Form, ReadsNodesWithTheirPartsAndValues) {
  auto nodes = form::Read(Sample);
  ASSERT_TRUE(nodes) << nodes.error();
  ASSERT_EQ(nodes->size(), 2u);
  auto& box = nodes->at(0);
  EXPECT_EQ(box.parts[0].settings[0], (form::Setting{"titleTxt", {form::Reference{"Title/Text", "", "", {}, false}}}));
  auto& text = box.children.at(0).children.at(0);
  EXPECT_EQ(text.line, 3);
  // Sample is a raw string, so its backslashes reach the reader, which has to turn them into the
  // quote, backslash, line break and tab expected here.
  EXPECT_EQ(text.parts[0].settings[0].value, form::Value{"Ti\"t\\le\n\t海"});
  EXPECT_EQ(text.parts[0].settings[1].value, form::Value{form::Colour{0xFFEECCFF}});
  auto& button = box.children.at(1).parts.at(1);
  EXPECT_FALSE(button.enabled);
  form::Reference click{"", "MessageBoxWindow", "ClickYes", {{int64_t{1}}, {"a"}}, true};
  EXPECT_EQ(button.settings[0].value, form::Value{click});
}

TEST(Form, ReadsBackWhatItWrites) {
  auto nodes = form::Read(Sample);
  ASSERT_TRUE(nodes);
  auto again = form::Read(form::Write(*nodes));
  ASSERT_TRUE(again) << again.error();
  EXPECT_EQ(*again, *nodes);
}

TEST(Form, SaysWhereAndWhatIsWrong) {
  const std::pair<const char*, const char*> cases[] = {
      {"A\n   B", "line 2: 3 blanks before \"B\" fit no level"},
      {"A\n    B", "line 2: 4 blanks before \"B\" fit no level"},
      {"A\n\n  B pos=(1,x)", "line 3: \"x\" is not a number"},
      {"A +", "line 1: the line ends where a name belongs"},
      {"A a=\"b", "line 1: a text is not closed"},
      {"A a", "line 1: the line ends where \"=\" belongs"},
      {"A a=1b", "line 1: \"1b\" is not a number"},
      {"A a=[1, 2", "line 1: the line ends where \"]\" belongs"},
      {"A a=(1)b=2", "line 1: there is \"b=2\" where a blank belongs"},
      {"A a=#FFF", "line 1: \"#FFF\" is not a colour like #FFEECCFF"},
      {"A a=(1,2,3,4,5)", "line 1: a vector has at most 4 numbers"},
  };
  for (auto [text, error] : cases) {
    auto nodes = form::Read(text);
    // If bad text is accepted, "nothing" is compared instead, so the case fails without asking for
    // an error that is not there.
    EXPECT_EQ(nodes ? "nothing" : nodes.error(), error) << text;
  }
  // Nesting this deep could exhaust the stack of a recursive reader; an ordinary error has to come
  // back.
  EXPECT_FALSE(form::Read("A a=" + std::string(100000, '[')));
}

// Whatever is read at all must be written such that it reads the same.
TEST(Form, SurvivesChangedText) {
  std::mt19937 random(5);
  int read = 0;
  // LONG_TESTS need only be set, whatever its value, to get the long run.
  for (int round = std::getenv("LONG_TESTS") ? 300'000 : 2'000; round > 0; --round) {
    auto text = Mutated(std::string(Sample), random);
    auto nodes = form::Read(text);
    if (!nodes) continue;
    ++read;
    auto written = form::Write(*nodes);
    auto again = form::Read(written);
    ASSERT_TRUE(again) << again.error() << "\n" << text << "\nwritten:\n" << written;
    ASSERT_EQ(*again, *nodes) << text << "\nwritten:\n" << written;
  }
  // Without this the test would also pass if each changed text were refused and nothing compared.
  EXPECT_GT(read, 100);
}
}
