/*
 * Checks the equipment card: which buttons it offers, what it says about a piece, and what its
 * buttons do to the hero and the bag. It opens with an EquipInfoParam, naming a piece by guid or a
 * kind by id, or with an EquipData itself. The tests start from the sample player, whose captain
 * puts pieces on and takes them off.
 */
#include <gmock/gmock.h>

#include "data/items/BagData.h"
#include "data/player/PlayerRoleData.h"
#include "features/equipment/Events.h"
#include "features/equipment/info/EquipInfo.h"
#include "framework/audio/AudioTool.h"
#include "kit/game/GivenSamples.h"
#include "kit/game/HeardEvents.h"
#include "kit/game/Paged.h"
#include "kit/game/TapAndRead.h"
#include "kit/GivenRows.h"
#include "tables/TableGem.h"

namespace {
using testing::Contains;
using testing::ElementsAre;
using testing::IsSupersetOf;
using enum msg::BagType;
constexpr int cutlass = 410001, sabre = 410002, hat = 420001;

struct EquipCard : Paged {
  void SetUp() override {
    Paged::SetUp();
    GivenSamples();
  }
  static std::shared_ptr<HeroData> Hero() { return Role().GetCaptainHero(); }
  static std::shared_ptr<BagCell> CellOf(int equipId) {
    return Bag().GetBagCell(CUSTOM_EQUIP_BAG, equipId, msg::ItemBaseType::EQUIPMENT);
  }
  void Open(Any param) {
    OpenPage("EquipInfoPage", std::move(param));
    Frames(3);
  }
  static std::vector<std::string> Buttons() {
    std::vector<std::string> captions;
    for (const Node* button : FindShown("Card/Btns")->Children())
      if (button->Active()) captions.push_back(button->GetBelow<Text>()->GetText());
    return captions;
  }
  // Counts active buttons alone, so the number matches the place in Buttons(); at() throws when
  // there is no such button.
  void TapButton(int which) {
    std::vector<Node*> shown;
    for (Node* button : FindShown("Card/Btns")->Children())
      if (button->Active()) shown.push_back(button);
    Press(*shown.at(which));
    Frames(4);
  }
};

TEST_F(EquipCard, OffersWhatFitsTheWayItWasOpened) {
  const int64_t bag = CellOf(sabre)->item->itemGuid, worn = Hero()->GetEquipByType(1)->equipUid;
  const int64_t hero = Hero()->heroGuid;
  // The same guid can give different buttons: without a hero a worn piece offers none, and bagSide
  // turns Store (1) into Take out (0).
  const std::pair<EquipInfoParam, std::vector<std::string>> cases[] = {
      {{.equipGuid = bag, .heroGuid = hero}, {"Put on", "Refine"}},
      {{.equipGuid = worn, .heroGuid = hero}, {"Take off", "Refine"}},
      {{.equipGuid = worn}, {}},
      {{.equipGuid = bag, .btnStyle = ItemBtnStyle::WarehouseStyle, .bagSide = 1}, {"Store"}},
      {{.equipGuid = bag, .btnStyle = ItemBtnStyle::WarehouseStyle, .bagSide = 0}, {"Take out"}},
      {{.equipId = sabre, .equipType = msg::ItemBaseType::EQUIPMENT, .openType = EquipPageOpenType::PageWithOKBtn},
       {"OK"}}};
  for (const auto& [param, expected] : cases) {
    Open(param);
    EXPECT_EQ(Buttons(), expected);
    ClosePage("EquipInfoPage");
    Frames(1);
  }
}

TEST_F(EquipCard, APieceToBeWonTellsWhatItGivesAndThatItBinds) {
  constexpr int stormcaller = 410003;
  Open(EquipInfoParam{
      .equipId = stormcaller, .equipType = msg::ItemBaseType::EQUIPMENT, .openType = EquipPageOpenType::PageWithOKBtn});
  // Opened by id alone, the card has no piece with rolled values to show, hence the question mark.
  EXPECT_THAT(Texts(), IsSupersetOf({"Attack", "Critical", "?", "Bound"}));
}

TEST_F(EquipCard, APieceIsPutOnInPlaceOfAnotherAndTakenOff) {
  HeardEvents heard;
  heard.Hear(CommonEvent::On_EquipTabRefresh);
  const int64_t guid = CellOf(sabre)->item->itemGuid;
  Open(EquipInfoParam{.equipGuid = guid, .heroGuid = Hero()->heroGuid});
  TapButton(0);
  EXPECT_THAT(Texts(), Contains(T("Equip_BindContent")));
  Tap("BtnOK");
  EXPECT_EQ(Hero()->GetEquipByType(1)->equipUid, guid);
  // The cutlass worn until now has gone back to the bag.
  EXPECT_TRUE(CellOf(cutlass));
  EXPECT_FALSE(PageManager::Instance().IsOpen("EquipInfoPage"));
  EXPECT_THAT(heard.Take(), ElementsAre(CommonEvent::On_EquipTabRefresh));

  Open(EquipInfoParam{.equipGuid = guid, .heroGuid = Hero()->heroGuid});
  TapButton(0);
  EXPECT_FALSE(Hero()->GetEquipByType(1));
}

TEST_F(EquipCard, APieceIsTakenFromAnotherHeroFirst) {
  // This hero is not the captain; their slot must be empty afterwards, or one piece would be worn
  // twice.
  const auto other = Role().GetHeroDataByGuid(sample::HeroGuid(sample::crew[1]));
  const int64_t guid = other->GetEquipByType(1)->equipUid;
  Open(EquipInfoParam{.equipGuid = guid, .heroGuid = Hero()->heroGuid});
  TapButton(0);
  Tap("BtnOK");
  EXPECT_FALSE(other->GetEquipByType(1));
  EXPECT_EQ(Hero()->GetEquipByType(1)->equipUid, guid);
}

TEST_F(EquipCard, AHeroWearsNothingAboveTheirLevel) {
  // The sabre needs level 20, one more than this.
  Hero()->level = 19;
  Open(EquipInfoParam{.equipGuid = CellOf(sabre)->item->itemGuid, .heroGuid = Hero()->heroGuid});
  TapButton(0);
  EXPECT_THAT(Texts(), Contains(T("heroLevelLess", 20)));
  EXPECT_FALSE(server.Last<msg::CSEquip>());
}

TEST_F(EquipCard, GemsOfOneEffectAreAddedUp) {
  // Property 1 adds up over both gems, 20 + 30 = 50. In buffDesc a bar parts the effects and a
  // semicolon the name from the value: Beasts gets 5% + 2.5% = 7.5%, and nonsense, having no
  // value, must not disturb the sums.
  GivenRows(tableGemDao, {{.gemId = 1, .addProp = "1,20"}, {.gemId = 2, .addProp = "1,30;56,1"}});
  tableGemDao.GetById(1)->buffDesc = "Beasts;5%|Gold;20";
  tableGemDao.GetById(2)->buffDesc = "Beasts;2.5%|nonsense";
  auto piece = std::make_shared<EquipData>(hat, msg::ItemBaseType::EQUIPMENT);
  // A piece made by hand has to be marked as identified, or the card would treat it as unknown.
  piece->IsIdentify = true;
  for (const int gem : {1, 2}) piece->holes.push_back(msg::Hole{.state = msg::HoleState::USEROPEN, .gemId = gem});
  Open(piece);
  EXPECT_THAT(Texts(), IsSupersetOf({"+50", "Beasts", "+7.5%", "Gold", "+20"}));
}

TEST_F(EquipCard, WhatIsUnknownIsIdentified) {
  AudioTool::Instance().InitAudio();
  const auto cells = Bag().CellsOf(CUSTOM_EQUIP_BAG);
  // The vector needs a name of its own: find_if on a temporary would give nothing that can be
  // dereferenced. The sample bag must hold an unidentified piece, as the end is not checked for.
  const auto unknown =
      *std::ranges::find_if(cells, [](const auto& cell) { return cell->isFill && !cell->IsIdentified(); });
  Open(EquipInfoParam{.equipGuid = unknown->item->itemGuid});
  EXPECT_THAT(Texts(), IsSupersetOf({T("unIdentifyEquip"), std::string("?")}));
  TapButton(0);
  Advance(1);
  // The cell found before is asked again, so the identification has to arrive in place.
  EXPECT_TRUE(unknown->IsIdentified());
  EXPECT_THAT(Texts(), Contains(unknown->cellInfo->itemName));
}
}
