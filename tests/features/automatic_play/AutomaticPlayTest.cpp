#include <gmock/gmock.h>

#include "engine/text/Text.h"
#include "engine/widgets/Selectable.h"
#include "engine/widgets/Slider.h"
#include "features/automatic_play/fields/FieldPreViewData.h"
#include "features/bag/AutoHpManager.h"
#include "features/tasks/TaskData.h"
#include "kit/FindShown.h"
#include "kit/game/InScene.h"
#include "protocol/collection.h"
#include "protocol/system.h"
#include "scene/LogicBotManager.h"
#include "tables/TableSceneBotMonster.h"
#include "ui/pages/PageManager.h"

namespace {
using testing::Contains;
using testing::ElementsAre;
using testing::Pair;

constexpr int water = 216001, rum = 216002, soup = 216003;

struct AutomaticPlay : InScene {
  void SetUp() override {
    InScene::SetUp();
    LogicBotManager::autoCollectType = -1;
  }
  void TearDown() override {
    LogicBotManager::breakDownBotting();
    InScene::TearDown();
  }
  void Open(const char* page) {
    PageManager::Instance().OpenPage(page, {}, PageLayer::UI_Normal);
    Frames(3);
  }
  bool IsOpen(const char* page) { return PageManager::Instance().IsOpen(page); }
  void PressRow(std::string_view name) {
    for (Text* label : Find("/GameMain/Canvas")->GetAllBelow<Text>()) {
      const auto* row = label->GetText() == name ? label->node.GetAbove<Selectable>() : nullptr;
      if (row) return Press(*row);
    }
    FAIL() << name << " is not there";
  }
  std::vector<std::pair<int, std::string>> SentSettings() {
    std::vector<std::pair<int, std::string>> all;
    for (const auto& entry : server.Last<msg::CSUpdateSystemSettings>()->values)
      all.emplace_back(entry->key, entry->value);
    return all;
  }
};

struct OutInTheField : AutomaticPlay {
  void SetUp() override {
    AutomaticPlay::SetUp();
    GivenScene(field);
  }
};

TEST_F(OutInTheField, AMonsterIsChosenAndHunted) {
  Open("NewBotMonster");
  Draw("NewBotMonster");
  Press("NewBotMonster/botMonster");
  EXPECT_FALSE(LogicBotManager::bottingState());
  Frames(2);
  EXPECT_THAT(Texts(), Contains("Choose what to hunt first"));
  Open("NewBotMonster");
  PressRow("Shore crab");
  Press("NewBotMonster/botMonster");
  EXPECT_FALSE(IsOpen("NewBotMonster"));
  EXPECT_EQ(LogicBotManager::getBottingType(), BottingType::wild);
  Open("NewBotMonster");
  EXPECT_THAT(Texts(), Contains("Hunting"));
  Press("NewBotMonster/stopBotMonster");
  EXPECT_FALSE(LogicBotManager::bottingState());
}

TEST_F(OutInTheField, HerbsAreChosenAndGathered) {
  Open("NewBotMonster");
  Press("NewBotMonster/pickTabBtn");
  Press("NewBotMonster/autoPickBtn");
  Frames(2);
  EXPECT_THAT(Texts(), Contains("Choose what to hunt first"));
  PressRow("Herbs");
  Frames(2);
  Draw("NewBotMonster-gather");
  Press("NewBotMonster/quickPickBtn");
  Frames(1);
  ASSERT_TRUE(server.Last<msg::CSFastGatherResource>());
  EXPECT_EQ(server.Last<msg::CSFastGatherResource>()->resourceType,
            msg::SceneResourceTypeEnum::SCENE_RESOURCE_TYPE_HERBAL);
  EXPECT_TRUE(Until([&] { return IsOpen("GetPage"); }));
  ClosePage("GetPage");
  Frames(2);
  Press("NewBotMonster/autoPickBtn");
  EXPECT_EQ(LogicBotManager::getBottingType(), BottingType::collectio);
}

TEST_F(OutInTheField, OnlyWhatIsNearCanBeChosenOnTheOlderPage) {
  tableSceneBotMonsterDao.GetById(200101)->MaxDistance = 5;
  tableSceneBotMonsterDao.GetById(200102)->IsTaskMonster = 1;
  Open("SelectTargetPage");
  Draw("SelectTargetPage");
  PressRow("Lv3 Beach thief");
  Frames(1);
  EXPECT_THAT(Texts(), Contains("That one is too far away"));
  PressRow("Lv5 Deserter");
  Frames(1);
  EXPECT_THAT(Texts(), Contains("That one belongs to a task"));
  EXPECT_EQ(LogicBotManager::Instance().MonsterName(), "");
  PressRow("Lv2 Shore crab");
  EXPECT_EQ(LogicBotManager::Instance().MonsterName(), "Shore crab");
  server.Push(msg::SCSceneGetBotInfo{.killMonsterCount = 3, .gainTreasureCountMax = 10});
  Frames(1);
  EXPECT_NEAR(FindShown("nSlider")->Get<Slider>()->Value(), 0.3f, 0.001f);
  EXPECT_TRUE(FindShown("item_Box"));
  server.Push(msg::SCSceneGetBotInfo{.killMonsterCount = 10, .gainTreasureCountMax = 10});
  Frames(1);
  EXPECT_EQ(FindShown("nSlider")->Get<Slider>()->Value(), 1);
  EXPECT_TRUE(FindShown("gray_Box"));
}

TEST_F(OutInTheField, ALookAtThePreyEndsNoHuntHoweverFarItHasLed) {
  tableSceneBotMonsterDao.GetById(200101)->MaxDistance = 5;
  auto& bot = LogicBotManager::Instance();
  bot.OnBotMonsterClick("Beach thief", 5);
  Open("SelectTargetPage");
  EXPECT_EQ(bot.MonsterName(), "Beach thief");
  Press("SelectTargetPage/botBtn");
  EXPECT_FALSE(LogicBotManager::bottingState());
  Open("SelectTargetPage");
  EXPECT_EQ(bot.MonsterName(), "") << "another hunt begins nearer";
}

TEST_F(AutomaticPlay, ThePotionAndItsLimitReachTheServer) {
  Open("AutoHpPage");
  auto& limit = *FindShown("autoHpSlider")->Get<Slider>();
  for (const auto& [part, percent] : {std::pair{1.f, "99"}, {0.f, "1"}, {0.125f, "12"}, {0.375f, "38"}}) {
    limit.SetValue(part);
    EXPECT_THAT(Texts(), Contains(fmt::format("Below {}% of your life", percent)));
  }
  ClosePage("AutoHpPage");
  Frames(1);
  EXPECT_THAT(SentSettings(), ElementsAre(Pair(2, "0"), Pair(3, "38")));

  Open("AutoHpPage");
  Press("AutoHpPage/chooseBtn");
  EXPECT_EQ(AutoHpManager::Instance().selectedItemId, water);
  ASSERT_TRUE(AutoHpManager::Instance().GetUsedBagCell());
  ClosePage("AutoHpPage");
  Frames(1);
  EXPECT_THAT(SentSettings(), Contains(Pair(4, "216001")));

  AutoHpManager::Instance().Reset();  // as for another player
  Open("AutoHpPage");
  ClosePage("AutoHpPage");
  Frames(1);
  EXPECT_THAT(SentSettings(), ElementsAre(Pair(2, "0"), Pair(3, "50")));
}

TEST_F(AutomaticPlay, PotionsTellWhatTheyHeal) {
  std::map<int, std::pair<HpItemType, int>> healing;
  for (const HpItem& item : AutoHpManager::Instance().GetPlayerHpItems())
    healing[item.ItemId] = {item.Type, item.Value};
  EXPECT_EQ(healing[water], std::pair(HpItemType::HP_PER, 20));
  EXPECT_EQ(healing[rum], std::pair(HpItemType::HP_VAL, 800));
  EXPECT_EQ(healing[soup], std::pair(HpItemType::BUF_VAL, 120));
}

TEST_F(AutomaticPlay, TheListOfPotionsAtWorkClosesWithTheLast) {
  Open("UseDrugsPage");
  EXPECT_THAT(Texts(), Contains("Hot grog"));
  server.Push(msg::SCGetAllExistSceneBuff{});
  Frames(2);
  EXPECT_FALSE(IsOpen("UseDrugsPage"));
}

TEST_F(OutInTheField, FieldsShowWhatLivesAndGrowsThere) {
  const auto fields = FieldPreViewData::GetFieldPreviewerData();
  ASSERT_EQ(fields.size(), 3u);
  EXPECT_TRUE(fields[0].isOpen);
  EXPECT_FALSE(fields[1].isOpen);
  EXPECT_THAT(fields[0].canTopath, ElementsAre("Saffron Harbour"));
  EXPECT_EQ(fields[0].collectHorb.size(), 2u);

  Open("FieldPreviewPage");
  PressRow("Wreckers' Beach");
  Frames(1);
  EXPECT_THAT(Texts(), Contains("This field is not open to you yet"));
  EXPECT_THAT(Texts(), Contains("Wrecker"));
  PressRow("Palm Shore");
  PressRow("Shore crab");
  Advance(0.5);
  Press("BtnOK");
  Frames(1);
  EXPECT_EQ(LogicBotManager::Instance().MonsterName(), "Shore crab");
  EXPECT_FALSE(IsOpen("FieldPreviewPage"));
}
}
