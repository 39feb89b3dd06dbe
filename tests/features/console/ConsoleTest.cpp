#include "features/console/DebugLogAssistance.h"
#include "features/console/GMControl.h"
#include "kit/GivenRows.h"
#include "kit/game/GivenBag.h"
#include "kit/game/GivenPlayer.h"
#include "kit/game/Paged.h"
#include "protocol/hero.h"
#include "protocol/system.h"
#include "tables/TableHero.h"

namespace {
struct Console : Paged {
  void SetUp() override {
    Paged::SetUp();
    GivenTables();
  }
};

TEST_F(Console, SendsWhatIsTypedAndExpandsAllHeroes) {
  GivenRows(tableHeroDao, {{.heroId = 111001}, {.heroId = 121000}, {.heroId = 121001}});
  OpenPage("GMPage");
  const std::pair<const char*, const char*> cases[] = {{"addhero all", "addhero 111001#addhero 121000#"},
                                                       {"addhero all ", "addhero all "},
                                                       {"addexp 5", "addexp 5"}};
  Frames(1);
  for (const auto& [typed, sent] : cases) {
    Find("inputField")->Get<InputField>()->SetText(typed);
    Press("GMPage/sendBtn");
    Frames(1);
    ASSERT_TRUE(server.Last<msg::CSGm>());
    EXPECT_EQ(server.Last<msg::CSGm>()->text, sent);
  }
  EXPECT_EQ(DebugLogAssistance::Instance().LogList().size(), 3u);
  DebugLogAssistance::Instance().ShowStack(-1);
  DebugLogAssistance::Instance().ShowStack(3);
}
}
