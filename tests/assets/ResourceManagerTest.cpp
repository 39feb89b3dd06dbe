#include "assets/AssetManager.h"
#include "assets/ResourceManager.h"
#include "kit/game/GivenAssets.h"
#include "kit/Play.h"
#include "ui/sorting/RenderQueueSetter.h"

namespace {
struct SampleRows : Play {
  void SetUp() override { GivenAssets(); }
  ResourceManager& rows = ResourceManager::Instance();
  const std::string path = "pages/RenderQueueSetter";  // made of the class of that name
};
}

TEST_F(SampleRows, AreTakenAndGivenBack) {
  EXPECT_EQ(rows.GetObjectFromPool(path), nullptr);
  Node* row = rows.GetObjectFromPool(path, true, 1);
  ASSERT_TRUE(row);
  row->SetParent(&MakeNode("list"));
  EXPECT_TRUE(row->ActiveInTree());
  rows.ReturnObjectToPool(row);
  rows.ReturnObjectToPool(&MakeNode("stranger"));
  EXPECT_FALSE(row->ActiveInTree());
  EXPECT_EQ(rows.GetObjectFromPool(path, false), row);
  rows.UnInitPool();
  EXPECT_FALSE(AssetManager::Instance().WillLoadAsset(path));
}
