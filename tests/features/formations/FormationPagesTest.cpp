#include <gmock/gmock.h>

#include "data/player/PlayerRoleData.h"
#include "features/formations/holders/NormalFormationData.h"
#include "features/formations/own/FormationSelfOperatePage.h"
#include "kit/FindShown.h"
#include "kit/game/GivenSamples.h"
#include "kit/game/Paged.h"
#include "kit/game/Pictured.h"
#include "ui/boxes/MessageBoxWindow.h"

namespace {
using testing::Contains;
using testing::ElementsAre;

constexpr int joran = 111001, mira = 112001;  // on the positions 2 and 4

struct FormationPages : Paged {
  void SetUp() override {
    Paged::SetUp();
    GivenSamples();
  }
  void Wait() { Frames(10, 0.1); }
  void Open(const std::string& page, Any parameter = {}) {
    OpenPage(page, std::move(parameter));
    Wait();
    ASSERT_TRUE(Until([&] { return Cell(4)->FindHeroModel(); }));
  }
  static FormationAdjustCell* Cell(int pos) {
    return FindShown("adjustPanel")->Get<FomationAdjustPanel>()->GetFormationCell(pos);
  }
  void DragHero(int from, int to) {
    Drag(CenterOf(Cell(from)->node), CenterOf(Cell(to)->node));
    Frames(30, 0.1);
  }
  void Tap(std::string_view path) {
    Press(path);
    Wait();
  }
  static int PositionOf(const std::vector<msg::Ref<msg::FormationItem>>& items, int heroId) {
    const auto item = Find(items, &msg::FormationItem::heroId, heroId);
    return item ? item->battlePos : 0;
  }
};

TEST_F(FormationPages, HeroesAreDraggedToAnotherPlace) {
  Open("FormationSelfOperatePage");
  KeepPicture("own_formation");
  DragHero(2, 4);
  const auto& sent = server.Last<msg::CSFormationUpdate>()->formationItems;
  EXPECT_EQ(PositionOf(sent, joran), 4);
  EXPECT_EQ(PositionOf(sent, mira), 2);
  EXPECT_EQ(Cell(4)->HeroId(), joran);
  EXPECT_EQ(Role().GetCurFormationData()->GetHeroByHeroId(joran)->battlePos, 4);
}
}
