/*
 * Goes through the shipped bundles and loads what they hold, so that broken content shows up here
 * and not in play. One test loads scenes and assets and copies templates, another compares
 * templates with the fields their classes bind, and the last two look up built-in assets and fixed
 * nodes by name. The fixture opens the bundles and keeps them open for the length of a test.
 */
#include "base/Text.h"
#include "engine/bundles/Bundle.h"
#include "engine/bundles/FindAsset.h"
#include "engine/cameras/Camera.h"
#include "engine/device/Paths.h"
#include "engine/scenes/Scenes.h"
#include "engine/templates/Field.h"
#include "engine/templates/Template.h"
#include "kit/GivenRows.h"
#include "kit/Play.h"

namespace {
struct ContentTest : Play {
  std::vector<std::shared_ptr<Bundle>> bundles;

  // GoogleTest makes a new fixture for each test, so the package folder is searched again each
  // time, subfolders included.
  ContentTest() {
    for (auto& file : std::filesystem::recursive_directory_iterator(ThePaths().Package())) {
      if (file.path().extension() == ".ab") bundles.push_back(Bundle::Open(file.path()));
    }
  }
  void TearDown() override {
    // The bundles are let go while the base fixture is still up, before its own TearDown runs.
    bundles.clear();
    Play::TearDown();
  }
};

// Unknown classes, members and paths give error lines, which fail the test.
TEST_F(ContentTest, IsMadeWithoutAnError) {
  GivenTables();
  for (auto& bundle : bundles) {
    for (auto& [type, name] : bundle->Objects()) {
      if (type == AssetType::Scene) {
        EXPECT_TRUE(LoadSceneNow(name));
        // Gives the new scene two frames to run, so that errors from its first updates are caught
        // too.
        Frames(2);
      } else {
        auto asset = bundle->Load(name, type);
        EXPECT_TRUE(asset) << name;
        // Other kinds of asset are only loaded; a template is also copied and run, then destroyed
        // before the next one.
        if (auto source = std::dynamic_pointer_cast<Template>(asset)) {
          Node& copy = Copy(*source);
          Frames(2);
          DestroyNow(&copy);
        }
      }
    }
  }
}

// A part that a class declares and its template lacks would be made blank, in the middle of a designed screen.
TEST_F(ContentTest, TemplatesHaveThePartsThatTheirClassesDeclare) {
  GivenTables();
  for (auto& bundle : bundles) {
    for (auto& [type, name] : bundle->Objects()) {
      const auto source =
          type == AssetType::Template ? std::dynamic_pointer_cast<Template>(bundle->Load(name, type)) : nullptr;
      if (!source) continue;
      Node& copy = CopyApart(source->Root());
      // Holds the nodes that came with the template. It has to be filled before BindFields, which
      // adds a blank node for a missing part; a node that is not in the set was therefore made by
      // the binding. The copy stays alive until the second walk is over, as the set stores
      // addresses.
      std::set<const Node*> written;
      copy.Walk([&](Node& node) { return written.insert(&node).second; });
      for (Component* component : copy.GetAllBelow<Component>(true)) BindFields(*component);
      copy.Walk([&](Node& node) {
        EXPECT_TRUE(written.contains(&node)) << name << " lacks " << node.Path();
        return written.contains(&node);
      });
      DestroyNow(&copy);
    }
  }
}

TEST_F(ContentTest, WhatIsAskedForOutsideOfTheBundlesShips) {
  for (auto& [name, type] :
       {std::pair("configure", AssetType::Text), std::pair("language", AssetType::Text),
        std::pair("loginmask", AssetType::Template), std::pair("Prefabs/FPSMonitor", AssetType::Template)}) {
    EXPECT_TRUE(BuiltIn(name, type)) << name;
  }
}

TEST_F(ContentTest, TheFirstSceneHoldsWhatTheGameLooksFor) {
  // An assertion, because the checks below dereference nodes of this scene.
  ASSERT_TRUE(LoadSceneNow("Start"));
  for (auto path :
       {"/GameMain/Canvas/LoginPanel", "/GameMain/MessageBoxCanvas/WebViewTrans", "GameMain/AudioManager"}) {
    EXPECT_TRUE(Find(path)) << path;
  }
  const auto childrenOf = [](const char* path) {
    // The names are joined in child order, so a reordered, added or missing child fails the
    // comparison as well.
    return text::Join(Find(path)->Children() | std::views::transform(&Node::Name), " ");
  };
  EXPECT_EQ(childrenOf("/GameMain/Canvas/PageManager"), "UI_Scene UI_Fight UI_Normal MarqueeMedal");
  EXPECT_EQ(childrenOf("MessageBoxCanvas/MessageBoxes"), "Boxes Tips Masks FatalBoxes FatalTips ServerFull");
  EXPECT_TRUE(FindTag("UICamera")->Get<Camera>());
  EXPECT_TRUE(MainCamera());
}
}
