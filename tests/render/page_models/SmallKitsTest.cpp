/*
 * Checks two small display kits: one loads a prop with its animation and answers through a
 * callback, the other puts a picture on a mesh. Both load over time, so the tests let frames pass
 * before they look. Asking the asset manager what it still holds shows whether a kit has released
 * what it no longer needs.
 */
#include "assets/AssetManager.h"
#include "engine/animation/Animator.h"
#include "kit/game/Paged.h"
#include "kit/GivenRows.h"
#include "render/page_models/SimpleModelKit.h"
#include "render/page_models/TextureKit3D.h"
#include "tables/TableScriptableModel.h"

struct SmallKitsTest : Paged {
  static bool IsHeld(const std::string& path) { return AssetManager::Instance().WillLoadAsset(path); }
};

TEST_F(SmallKitsTest, APropComesWithItsStatesAndOutlivesItsKit) {
  GivenRows(tableScriptableModelDao, {{.ModelId = 1, .ModelResPath = "chest"}});
  auto& kit = MakeNode("game").Add<SimpleModelKit>();
  std::vector<Handle<Node>> answers;
  const auto take = [&](bool success, Node* model) { answers.emplace_back(success ? model : nullptr); };
  // No row exists for model 2, yet its callback must still come, with a failure and no model.
  kit.LoadSimpleModel(2, take);
  kit.LoadSimpleModel(1, take);
  Advance(1);
  ASSERT_EQ(answers.size(), 2u);
  ASSERT_TRUE(!answers[0] && answers[1]);

  kit.PlayAnimation("stand", 0.5f);
  EXPECT_EQ(answers[1]->Get<Animator>()->Speed(), 0.5f);
  DestroyNow(&kit);
  Frames(1);
  EXPECT_TRUE(answers[1]);
  EXPECT_FALSE(IsHeld("SimpleModels/chest/chest_model") || IsHeld("SimpleModels/chest/chest_anim"));
}

TEST_F(SmallKitsTest, ACardHoldsOnePictureAndOnlyWhileItIsShown) {
  const std::string gold = "UIPicture/itemIcon/UI_icon_gold", money = "UIPicture/itemIcon/UI_icon_money";
  Node& card = MakeNode("card");
  const auto& face = card.Add<MeshRenderer>();
  auto& kit = card.Add<TextureKit3D>();
  kit.SetTexture("UI_icon_gold", TextureType::AC_GRADE, "_MainTex");
  Advance(0.3);
  EXPECT_FALSE(face.Enabled());

  // The last choice wins: the money picture is overtaken and must be let go, and asking for gold
  // twice in a row must not hinder its showing.
  for (const char* name : {"UI_icon_gold", "UI_icon_money", "UI_icon_gold", "UI_icon_gold"}) {
    kit.SetTexture(name, TextureType::ITEM, "_MainTex");
  }
  ASSERT_TRUE(Until([&] { return face.Enabled(); }));
  EXPECT_EQ(face.overrides.Texture("_MainTex"), AssetManager::Instance().GetAsset<Surface>(gold));
  EXPECT_FALSE(IsHeld(money));

  card.SetActive(false);
  // While the card is inactive the request is only noted; loading starts once the card is active
  // again.
  kit.SetTexture(money, "_KageTexture");
  EXPECT_FALSE(IsHeld(gold) || IsHeld(money));
  card.SetActive(true);
  EXPECT_TRUE(Until([&] { return face.overrides.Texture("_KageTexture") != nullptr; }));
}
