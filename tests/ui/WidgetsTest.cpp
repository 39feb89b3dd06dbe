/*
 * Tries the event listeners, picture holders, layout helpers and text links on a canvas with parts
 * stretched over it. Pointer events run from a cell to its parent, and pictures are followed
 * through the asset manager, which tells whether a path is still wanted. Most checks come directly
 * after a call, with no frame between, because the change has to take effect at once.
 */
#include "assets/AssetManager.h"
#include "engine/device/Desktop.h"
#include "engine/device/Screen.h"
#include "engine/layout/Canvas.h"
#include "kit/game/GivenAssets.h"
#include "kit/Play.h"
#include "ui/events/UGUIEventTriggerListener.h"
#include "ui/events/UIEventListener.h"
#include "ui/pictures/GroupSpriteKit.h"
#include "ui/pictures/TextureKit.h"
#include "ui/widgets/SmallWidgets.h"
#include "ui/widgets/TransformUtility.h"

namespace {
struct Widgets : Play {
  Node* canvas = nullptr;
  void SetUp() override {
    GivenAssets();
    canvas = &MakeNode("canvas");
    canvas->Add<Canvas>();
    // The canvas gets its size first, so that the parts stretched over it have an area to be hit
    // and measured.
    canvas->rect->Place();
  }
  Node& Part(const char* name, Node& parent) {
    Node& part = MakeNode(name, &parent);
    part.rect->Stretch();
    return part;
  }
};

// Stands in for a scrolling view and counts what reaches it from the cell inside.
class Scrolled : public Component {
 public:
  int drags = 0, clicks = 0;
  void OnDrag(PointerEvent&) override { ++drags; }
  void OnClick(PointerEvent&) override { ++clicks; }
};
}

TEST_F(Widgets, ListenersPassOnWhatOthersShallHear) {
  Node& view = Part("view", *canvas);
  auto& scrolled = view.Add<Scrolled>();
  Node& cell = Part("cell", view);
  cell.Add<Image>();
  auto& listener = UGUIEventTriggerListener::Get(cell);
  int clicks = 0;
  listener.onPointerClick = [&] { ++clicks; };
  // Only drags are handed on to the view. The click stays with the cell, which is why the view
  // counts none.
  listener.ForwardDragEvents();
  Frames(1);
  Press(cell);
  Drag({600, 300}, {600, 400}, 3);
  EXPECT_EQ(clicks, 1);  // none after the drag
  EXPECT_GT(scrolled.drags, 0);
  EXPECT_EQ(scrolled.clicks, 0);
}

TEST_F(Widgets, PicturesAreHeldOnlyWhileTheyAreShown) {
  auto& assets = AssetManager::Instance();
  Node& part = Part("portrait", *canvas);
  TextureKit::Blank(part);
  auto& kit = part.Add<TextureKit>();
  kit.SetTextureType(TextureType::HERO2D);
  const std::string first = "UIPicture/hero2d/lulu", second = "UIPicture/hero2d/nana";
  kit.SetMain("lulu");
  EXPECT_TRUE(kit.Picture()->Enabled() && kit.Picture()->Texture()) << "what needs no reading comes with its frame";
  kit.SetMain("nana");
  // Choosing another picture gives up the first at once, and hiding the part gives up the second
  // as well. The kit keeps the name, so the picture returns when the part is shown again.
  EXPECT_FALSE(assets.WillLoadAsset(first));
  part.SetActive(false);
  EXPECT_FALSE(assets.WillLoadAsset(second) || kit.Picture()->Enabled());
  part.SetActive(true);
  Frames(2);
  EXPECT_TRUE(kit.Picture()->Enabled());
  kit.SetTextureType(TextureType::MemoryPhoto);  // has no folder
  // With no folder for the type no path can be formed, so the call changes nothing and "nana"
  // remains.
  kit.SetMain("other");
  EXPECT_EQ(kit.TextureName(), "nana");
  kit.Clear();
  EXPECT_FALSE(assets.WillLoadAsset(second));
}

TEST_F(Widgets, AtlasesKnowTheLastPictureOfAName) {
  const auto picture = [](const char* name) {
    Sprite sprite;
    sprite.name = name;
    return std::make_shared<const Sprite>(sprite);
  };
  const auto atlas = std::make_shared<UGUIAtlas>();
  // Of two sprites with one name the later wins, so three entries give two names and "a" leads to
  // index 2.
  atlas->sprites = {picture("a"), picture("b"), picture("a")};
  EXPECT_EQ(atlas->GetSprites().size(), 2u);
  EXPECT_EQ(atlas->GetSprite("a"), atlas->sprites[2]);
  // An empty name, the index just past the end and a negative one all give null.
  EXPECT_FALSE(atlas->GetSprite("") || atlas->GetSpriteAt(3) || atlas->GetSpriteAt(-1));

  Node& part = Part("frame", *canvas);
  GroupSpriteKit::Blank(part);
  auto& kit = part.Add<GroupSpriteKit>();
  kit.atlas = atlas;
  EXPECT_FALSE(kit.Image()->Enabled());
  kit.SetSpriteName("b");
  // An empty name is ignored and the picture of "b" stays.
  kit.SetSpriteName("");
  EXPECT_EQ(kit.Image()->Sprite(), atlas->sprites[1]);
}

TEST_F(Widgets, PartsCanBeMeasuredAndReset) {
  Node& part = Part("part", *canvas);
  // Offsets and scale are both spoiled first, so equal size and a scale of one show that the reset
  // restores each of them.
  part.rect->SetOffsetMin({50, 60});
  part.SetLocalScale({2, 2, 2});
  TransformUtility::ResetTransform(part);
  EXPECT_EQ(part.rect->Size(), canvas->rect->Size());
  EXPECT_EQ(part.LocalScale(), Vec3::one);
  // Has to be announced before the call that logs it. Without a camera there are no corners to
  // return.
  ExpectError("GetRectTransformCornersInScreenSpace uiCam==NULL!");
  EXPECT_FALSE(TransformUtility::GetRectTransformCornersInScreenSpace(*part.rect, nullptr));
  EXPECT_EQ(TransformUtility::SaturateVector2({-5, 900}, {0, 1080}, {0, 720}), Vec2(0, 720));
}

TEST_F(Widgets, OpenTheLinksOfTexts) {
  Node& part = Part("text", *canvas);
  auto& links = part.Add<RichTextLinkEventHandler>();
  part.Add<TMPWebUrlLink>();
  // Gives the link component a frame to start before links are fired.
  Frames(1);
  // The prefix counts only in lower case, so this link is passed over. The next one is opened with
  // its prefix cut off.
  links.onLinkClick.Fire("URL=http://a.example", "", 0);
  links.onLinkClick.Fire("url=http://b.example", "", 0);
  EXPECT_EQ(TheDesktop().Opened(), std::vector<std::string>{"http://b.example"});
}
