/*
 * Tests small parts that pages are built from: a button that opens a page, amounts that a page
 * shows, an image with a material of its own, and two kinds of reusable list. The tests do not
 * build on each other. Where assets or memory are involved, they check both that something is kept
 * while in use and that it is given back afterwards.
 */
#include "assets/AssetManager.h"
#include "engine/templates/Template.h"
#include "engine/widgets/Button.h"
#include "kit/game/Paged.h"
#include "ui/containers/UGUIBetterList.h"
#include "ui/containers/UGUIObjectPool.h"
#include "ui/icons/NumberLabel.h"
#include "ui/pages/PageManager.h"
#include "ui/pages/QXPage.h"
#include "ui/pictures/UGUIRenderer.h"
#include "ui/widgets/CoinAddComponent.h"
#include "ui/widgets/TopPrefabs.h"

namespace {
struct Kit : Paged {};
class KitTestPage : public QXPage {
 public:
  std::string given;
  // Keeps the parameter so that a test can see what the page was opened with.
  void DoOpen() override { given = Param<std::string>(); }
};
PageClass<KitTestPage> entry{"KitTestPage", PopUp};
}

TEST_F(Kit, ThePlusButtonOpensItsPage) {
  Node& plus = MakeNode("plus");
  auto& button = plus.Add<Button>();
  auto& component = plus.Add<CoinAddComponent>();
  component.PageString = "KitTestPage";
  component.Params = "coins";
  button.Click();
  Frames(1);
  ASSERT_TRUE(PageManager::Instance().GetPage<KitTestPage>());
  EXPECT_EQ(PageManager::Instance().GetPage<KitTestPage>()->given, "coins");
}

TEST_F(Kit, APageHoldsTheAmountsThatItShows) {
  const auto written = form::Read("Page +TopPrefabs coin=true coinOffset=(1,2,0)");
  ASSERT_TRUE(written);
  Node* source = MakeNodes(*written, "page").front();
  Node& page = Copy(*source);
  // The source goes before the first frame, so only the copy can be what holds CoinPrefab from
  // then on.
  DestroyNow(source);
  const auto isHeld = [](const std::string& name) {
    return AssetManager::Instance().WillLoadAsset("restobundle/Pages/TopPrefabs/" + name);
  };
  Frames(1);
  EXPECT_TRUE(isHeld("CoinPrefab"));
  const auto* coins = page.GetBelow<NumberLabel>();
  ASSERT_TRUE(coins);
  EXPECT_EQ(coins->node.LocalPosition(), Vec3(1, 2, 0));
  Destroy(&page);
  // The asset is let go within a frame of the page being destroyed.
  Frames(1);
  EXPECT_FALSE(isHeld("CoinPrefab"));
}

TEST_F(Kit, AnImageChangesOnlyItsOwnMaterial) {
  const auto shared = std::make_shared<Material>(std::make_shared<Shader>());
  shared->Shader()->properties = {"_HeatTime"};
  shared->SetNumber("_HeatTime", 3);
  shared->SetQueue(3100);
  auto& image = MakeNode("image").Add<UGUIRenderer>();
  image.SetMaterial(shared);
  Frames(1);
  // The image works on a copy that takes over the number and the queue, so changes to it do not
  // reach others that use the shared material.
  const auto own = image.Material();
  EXPECT_NE(own, shared);
  EXPECT_EQ(own->Number("_HeatTime"), 3);
  EXPECT_EQ(own->Queue(), 3100);
  EXPECT_FALSE(own->IsSet("_Mask"));
  image.SetMaterial(nullptr);
  Frames(1);
  EXPECT_FALSE(image.Material());
}

TEST_F(Kit, AListKeepsItsRoomUntilItIsReleased) {
  UGUIBetterList<int> list;
  // Places out of range are drawn to the nearest end. -1 enters the empty list, 0 goes before it
  // and 9 goes last, which gives 0, -1, 9.
  for (const int place : {-1, 0, 9}) list.Insert(place, place);
  EXPECT_EQ(std::vector(list.begin(), list.end()), (std::vector{0, -1, 9}));
  const int* room = &list[0];
  list.Clear();
  list.Add(1);
  // The same address shows that Clear kept the memory. Only Release gives it up, and then begin is
  // null.
  EXPECT_EQ(&list[0], room);
  list.Release();
  EXPECT_EQ(std::to_address(list.begin()), nullptr);
}

TEST_F(Kit, BorrowedListsComeBackEmptyWithTheirRoom) {
  auto list = UGUIListPool<int>::Get();
  list->assign(100, 7);
  // Kept only to compare addresses, since the list itself is moved back to the pool on the next
  // line.
  const auto* same = list.get();
  UGUIListPool<int>::Release(std::move(list));
  list = UGUIListPool<int>::Get();
  EXPECT_EQ(list.get(), same);
  EXPECT_TRUE(list->empty());
  EXPECT_GE(list->capacity(), 100U);
  UGUIListPool<int>::Release(std::move(list));
}
