/*
 * Checks the helpers that attach components to scene nodes found by path, and the copying of model
 * properties between kits. The nodes are written as text and named, so that a path such as
 * "/route" finds them.
 */
#include "features/union_fight/views/entities/UFRouteSceneObj.h"
#include "features/union_fight/views/entities/UnionFightSceneObjUtilities.h"
#include "render/models/Modelled.h"

namespace {
using namespace UnionFightSceneObjUtilities;

struct SceneObjects : Modelled {
  static Node& Placed(std::string_view text, const std::string& name) {
    Node& node = Written(text);
    node.SetName(name);
    return node;
  }
};

TEST_F(SceneObjects, ARouteHasOneLine) {
  Node& line = Placed("route\n  rope +ArtLineObject", "route");
  EXPECT_FALSE(AttachUFRouteSceneObjOnSceneObj(""));
  EXPECT_FALSE(AttachUFRouteSceneObjOnSceneObj("/harbour"));
  // The second call must return the component of the first instead of adding another.
  for (int round = 0; round < 2; ++round) EXPECT_TRUE(AttachUFRouteSceneObjOnSceneObj("/route")->LineObj());
  EXPECT_EQ(line.GetAll<UFRouteSceneObj>().size(), 1u);
}

TEST_F(SceneObjects, ANodeLooksLikeALoadedModel) {
  GivenFile("Models/buoy.template", R"(buoy +ModelRenderKit modelId=7 allInvolveMaterials=[asset"Materials/ice"])");
  Node& rock = Placed("rock\n  body +SkinnedRenderer", "rock");
  // The helper doesn't load the template itself: it returns nothing until the asset is there.
  EXPECT_FALSE(AttachModelRenderKitOnSceneObj("Models/buoy", "/rock"));
  AssetManager::Instance().LoadAssetImmediately("Models/buoy");
  const auto* kit = AttachModelRenderKitOnSceneObj("Models/buoy", "/rock");
  ASSERT_TRUE(kit);
  EXPECT_EQ(*kit->modelId, 7);
  // The template lists no renderer, so this one is the rock's own body; id and material come from
  // the template.
  EXPECT_EQ(kit->allRenderes->size(), 1u);
  EXPECT_TRUE(kit->GetMaterial("ice"));
  EXPECT_TRUE(rock.Active());
}

TEST_F(SceneObjects, AModelFitsOnlyWhatHasItsParts) {
  auto& model = MakeModel();
  auto& fits = MakeModel();
  EXPECT_TRUE(CopyModelRenderKitProperties(model, fits));
  EXPECT_EQ(fits.defaultMaterialInfo.size(), model.defaultMaterialInfo.size());
  // Removed at once, so the copy that follows already misses the part.
  DestroyNow(fits.node.Find("hat"));
  EXPECT_FALSE(CopyModelRenderKitProperties(model, fits));
}
}
